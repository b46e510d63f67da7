import { StyleSheet, View } from 'react-native';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { Avatar } from '@/widgets/people/Avatar';
import type { Identity } from '../account/identity';
import { Card, rowStyles } from './Card';
import { IdentityLines } from './IdentityLines';
import { useMenuColors } from './useMenuColors';

interface Props {
  identity: Identity;
  avatarSize?: number;
  /** The text of the button that opens the profile, and what a screen reader says for it. */
  action: string;
  actionLabel?: string;
}

/** The card with the signed-in user at the top of a menu. */
export function MenuProfileHeader({ identity, avatarSize = 60, action, actionLabel = action }: Props) {
  const { accent, accentSurface } = useMenuColors();
  return (
    <Card>
      <View style={styles.content}>
        <View style={styles.person}>
          <Avatar name={identity.name} picture={identity.picture} size={avatarSize} />
          <View style={rowStyles.texts}>
            <IdentityLines identity={identity} />
          </View>
        </View>
        <Tap
          label={actionLabel}
          shows={action}
          href="/profile"
          style={[styles.button, { backgroundColor: accentSurface }]}
        >
          <Icon name="person-outline" size={17} color={accent} />
          <AppText variant="callout" weight="bold" color="accent" style={rowStyles.texts}>
            {action}
          </AppText>
          <Icon name="arrow-forward" size={17} color={accent} />
        </Tap>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  content: { gap: 14, padding: 14 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: 12,
  },
});
