import { StyleSheet, Text } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Tap } from '@/shell/controls/Tap';
import { useTheme } from '@/shell/theme/useTheme';
import type { VideoCreator } from './useVideoCreator';

export function FollowButton({ creator, compact }: { creator: VideoCreator; compact: boolean }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { isFollowing, follow } = creator;
  const title = isFollowing ? t('following_button') : t('follow_button');
  return (
    <Tap
      label={title}
      onPress={() => follow(!isFollowing)}
      style={[styles.button, compact && styles.compact, { backgroundColor: isFollowing ? theme.field : theme.primary }]}
    >
      <Text numberOfLines={1} style={[styles.title, { color: isFollowing ? theme.text : '#FFFFFF' }]}>
        {title}
      </Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: 70,
    height: 44,
    paddingHorizontal: 14,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
  },
  compact: { minWidth: 60, paddingHorizontal: 8 },
  title: { fontSize: 14, fontWeight: '700' },
});
