import { StyleSheet, View } from 'react-native';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { EntryState } from '../reviewItem';

const TONES = {
  good: { text: 'successText', fill: 'successTint' },
  waiting: { text: 'warningText', fill: 'warningTint' },
  bad: { text: 'dangerText', fill: 'dangerTint' },
  neutral: { text: 'text', fill: 'border' },
} as const;

export function StateBadge({ phrase, tone }: EntryState) {
  const { theme } = useTheme();
  const { text, fill } = TONES[tone];
  return (
    <View style={[styles.badge, { backgroundColor: theme[fill] }]}>
      <AppText phrase={phrase} variant="caption" weight="semibold" color={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { alignSelf: 'flex-start', paddingHorizontal: 9, paddingVertical: 3, borderRadius: 11 },
});
