import { StyleSheet, Text } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';
import { CheckChip } from '../parts/CheckChip';

interface Props {
  label: string;
  emoji?: string;
  selected?: boolean;
  onPress: () => void;
}

export function TopicChip({ label, emoji, selected = false, onPress }: Props) {
  const { theme } = useTheme();
  return (
    <CheckChip label={label} selected={selected} background={theme.background} onPress={onPress}>
      {emoji && <Text style={styles.emoji}>{emoji}</Text>}
    </CheckChip>
  );
}

const styles = StyleSheet.create({ emoji: { fontSize: 17, lineHeight: 22 } });
