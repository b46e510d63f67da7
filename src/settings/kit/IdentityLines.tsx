import { StyleSheet, View } from 'react-native';
import { AppText } from '@/shell/text/AppText';
import { VerifiedBadge } from '@/widgets/people/VerifiedBadge';
import type { Identity } from '../account/identity';

/** The user's name with its badge, the username and the e-mail address, each where there is one. */
export function IdentityLines({ identity, large = false }: { identity: Identity; large?: boolean }) {
  const { name, verified, username, email } = identity;
  const lines = [username && `@${username}`, email].filter(Boolean);
  return (
    <>
      <View style={styles.nameRow}>
        <AppText
          variant={large ? 'title' : 'heading'}
          numberOfLines={large ? 2 : 1}
          centered={large}
          style={styles.name}
        >
          {name}
        </AppText>
        {verified && <VerifiedBadge />}
      </View>
      {lines.map((line) => (
        <AppText key={line} variant="note" color="secondaryText" numberOfLines={1}>
          {line}
        </AppText>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  name: { flexShrink: 1 },
});
