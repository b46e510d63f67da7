/*
 * Shows one topic as a checkbox chip with an optional emoji; it keeps no selection, so the parent
 * has to change `selected` in answer to `onPress`.
 */
import { StyleSheet, Text } from 'react-native';
import { Chip } from '@/shell/controls/Chip';

interface Props {
  label: string;
  emoji?: string;
  selected?: boolean;
  onPress: () => void;
}

export function TopicChip({ label, emoji, selected = false, onPress }: Props) {
  return (
    <Chip label={label} role="checkbox" chosen={selected} onPress={onPress}>
      {emoji && <Text style={styles.emoji}>{emoji}</Text>}
    </Chip>
  );
}

const styles = StyleSheet.create({ emoji: { fontSize: 17, lineHeight: 22 } });
