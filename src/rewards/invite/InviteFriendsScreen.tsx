import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { SecondaryButton } from '@/shell/controls/Button';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { GroupHeader } from '@/widgets/groups/GroupHeader';
import { VerifiedBadge } from '@/widgets/people/VerifiedBadge';
import { ON_SKY_SOFT, StarryCard } from '../kit/StarryCard';
import { FriendsCode } from './FriendsCode';
import { OwnInvitation } from './OwnInvitation';
import { useReferralStatus } from './useReferralStatus';

export function InviteFriendsScreen() {
  const load = useReferralStatus();
  return (
    <Page header={<GroupHeader title="Invita a tus amigos" />} scrolls contentStyle={styles.column}>
      <StarryCard style={styles.promise}>
        <VerifiedBadge size={68} temporary />
        <AppText
          role="heading"
          aria-level={2}
          variant="title"
          weight="heavy"
          color="onFill"
          phrase="5 amigos, 7 días de insignia"
          centered
        />
        <AppText
          variant="callout"
          phrase="Comparte tu invitación. Por cada 5 amigos nuevos que verifiquen su correo y completen su perfil, ganas la insignia azul durante 7 días."
          centered
          style={styles.soft}
        />
      </StarryCard>
      {load.state === 'ready' && <OwnInvitation status={load.value} />}
      {load.state === 'loading' && <VeskLoader size="small" style={styles.waiting} />}
      {load.state === 'error' && (
        <View style={styles.waiting}>
          <AppText role="alert" variant="callout" color="dangerText" phrase={load.message} centered />
          <SecondaryButton title="Reintentar" onPress={load.retry} />
        </View>
      )}
      <AppText
        variant="caption"
        color="secondaryText"
        phrase="Solo cuentan cuentas nuevas que usen tu código, verifiquen su correo y completen el perfil. Cada amigo cuenta una sola vez. La insignia es temporal por invitaciones; no certifica identidad."
      />
      <FriendsCode />
    </Page>
  );
}

const styles = StyleSheet.create({
  column: { maxWidth: 620 },
  promise: { alignItems: 'center', gap: 8, padding: 20 },
  soft: { color: ON_SKY_SOFT },
  waiting: { alignSelf: 'center', gap: 14, marginVertical: 24 },
});
