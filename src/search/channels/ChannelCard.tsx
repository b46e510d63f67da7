import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { initialsOf } from '@/widgets/people/initials';
import { PersonName } from '@/widgets/people/PersonName';
import { useProfilePage } from '@/widgets/people/useOpenProfile';
import type { ChannelSearchUser } from './searchChannels';

interface ChannelCardProps {
  user: ChannelSearchUser;
  /** Without the frame and the bio. */
  compact?: boolean;
}

export const ChannelCard = memo(function ChannelCard({ user, compact = false }: ChannelCardProps) {
  const { theme } = useTheme();
  const { uid, name, username, avatar, bio, isPrivate } = user;
  const handle = username && `@${username}`;
  return (
    <Tap
      label={[name, handle].filter(Boolean).join(', ')}
      namedByContent
      href={useProfilePage(uid)}
      pressedStyle={{ backgroundColor: theme.field }}
      style={[styles.card, compact ? styles.compact : [styles.full, { borderColor: theme.border }]]}
    >
      <Avatar name={name} initials={initialsOf(name)} picture={avatar} size={compact ? 36 : 48} />
      <View style={styles.texts}>
        <View style={styles.name}>
          <PersonName name={name} user={user} />
          {isPrivate && <Icon name="lock-closed" size={13} color={theme.secondaryText} />}
        </View>
        <Line text={handle} />
        {!compact && <Line text={bio} />}
      </View>
      <Icon name="chevron-forward" size={18} color={theme.secondaryText} />
    </Tap>
  );
});

function Line({ text }: { text: string }) {
  if (!text) return null;
  return (
    <AppText variant="note" color="secondaryText" numberOfLines={1}>
      {text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  compact: { minHeight: 56, paddingHorizontal: 16 },
  full: {
    minHeight: 80,
    marginHorizontal: 16,
    marginBottom: 10,
    padding: 12,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
  },
  texts: { flex: 1, minWidth: 0 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
