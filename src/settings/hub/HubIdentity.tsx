import { StyleSheet, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { initialsOf } from '@/widgets/people/initials';
import { hubIdentity } from '../account/identity';
import { useOwnAccount } from '../account/useOwnAccount';
import { IdentityLines } from '../kit/IdentityLines';
import { useMenuColors } from '../kit/useMenuColors';

const AVATAR = 84;

/** The signed-in user at the top of the hub. */
export function HubIdentity() {
  const t = useKeyedText();
  const { accent, accentSurface } = useMenuColors();
  const own = useOwnAccount();
  const identity = hubIdentity(own, t('user'));

  const withoutPicture = own.loading ? (
    <VeskLoader color={accent} />
  ) : (
    <AppText aria-hidden allowFontScaling={false} variant="display" color="accent">
      {initialsOf(identity.name)}
    </AppText>
  );
  return (
    <View style={styles.identity}>
      <Tap label={t('view_profile')} href="/profile" style={[styles.avatar, { backgroundColor: accentSurface }]}>
        <Picture source={identity.picture} fallback={withoutPicture} style={styles.picture} />
      </Tap>
      <IdentityLines identity={identity} large />
      <Tap label={t('view_profile')} href="/profile" style={styles.link}>
        <AppText variant="callout" weight="bold" color="accent">
          {t('view_profile')}
        </AppText>
        <Icon name="arrow-forward" size={16} color={accent} />
      </Tap>
    </View>
  );
}

const circle = { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 };

const styles = StyleSheet.create({
  identity: { alignItems: 'center', gap: 2, marginTop: 4, marginBottom: -8 },
  avatar: { ...circle, alignItems: 'center', justifyContent: 'center', marginBottom: 8 },
  picture: circle,
  link: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, paddingHorizontal: 12 },
});
