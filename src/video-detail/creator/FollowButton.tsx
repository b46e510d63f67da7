import { StyleSheet, Text } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { useWorking } from '@/shell/controls/useWorking';
import { useTheme } from '@/shell/theme/useTheme';
import type { VideoCreator } from './useVideoCreator';

export function FollowButton({ creator, compact }: { creator: VideoCreator; compact: boolean }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { isFollowing, follow } = creator;
  const title = isFollowing ? t('following_button') : t('follow_button');
  const { working, run } = useWorking(() => follow(!isFollowing));
  const color = isFollowing ? theme.text : '#FFFFFF';
  return (
    <Tap
      label={title}
      busy={working}
      onPress={run}
      style={[styles.button, compact && styles.compact, { backgroundColor: isFollowing ? theme.field : theme.primary }]}
    >
      {working ? (
        <VeskLoader color={color} />
      ) : (
        <Text numberOfLines={1} style={[styles.title, { color }]}>
          {title}
        </Text>
      )}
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
