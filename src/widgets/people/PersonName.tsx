import { StyleSheet, View } from 'react-native';
import type { Verifiable } from '@/records/verification';
import { AppText, type AppTextProps } from '@/shell/text/AppText';
import { AccountVerificationBadge } from './VerifiedBadge';

interface PersonNameProps extends Pick<AppTextProps, 'variant' | 'color' | 'numberOfLines'> {
  name: string;
  /** Decides the badge. */
  user?: Verifiable;
}

/** A name, with the badge of verified people. */
export function PersonName({ name, user, variant = 'body', color, numberOfLines = 1 }: PersonNameProps) {
  return (
    <View style={styles.line}>
      <AppText variant={variant} weight="bold" color={color} numberOfLines={numberOfLines} style={styles.name}>
        {name}
      </AppText>
      <AccountVerificationBadge user={user} size={variant === 'caption' ? 13 : 16} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4, flexShrink: 1 },
  // Browsers would otherwise keep room for the longest word, and push the badge out.
  name: { flexShrink: 1, minWidth: 0 },
});
