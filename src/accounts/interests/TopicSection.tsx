import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import type { Interest } from './catalogue';
import { TopicChip } from './TopicChip';

interface Props {
  title: string;
  emoji?: string;
  topics: readonly Interest[];
  selectedTopics: readonly string[];
  onToggleTopic: (topic: Interest) => void;
  defaultExpanded?: boolean;
}

export function TopicSection({ title, emoji, topics, selectedTopics, onToggleTopic, defaultExpanded = true }: Props) {
  const { theme } = useTheme();
  const [expanded, setExpanded] = useState(defaultExpanded);
  const count = topics.filter(({ id }) => selectedTopics.includes(id)).length;
  return (
    <View style={[styles.section, { backgroundColor: theme.field }]}>
      <Tap label={uiText(title)} aria-expanded={expanded} onPress={() => setExpanded(!expanded)} style={styles.header}>
        {emoji && <Text style={styles.emoji}>{emoji}</Text>}
        <Text style={[styles.title, { color: theme.text }]}>{uiText(title)}</Text>
        {count > 0 && <Text style={styles.count}>{count}</Text>}
        <View style={styles.chevron}>
          <Icon name={expanded ? 'chevron-up' : 'chevron-down'} size={20} color={theme.secondaryText} />
        </View>
      </Tap>
      {expanded && (
        <View style={styles.topics}>
          {topics.map((topic) => (
            <TopicChip
              key={topic.id}
              label={topic.label}
              emoji={topic.emoji}
              selected={selectedTopics.includes(topic.id)}
              onPress={() => onToggleTopic(topic)}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { borderRadius: 22, marginBottom: 12 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 56, paddingHorizontal: 16 },
  emoji: { fontSize: 20, lineHeight: 26 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700' },
  count: {
    minWidth: 22,
    paddingHorizontal: 6,
    borderRadius: 11,
    overflow: 'hidden',
    backgroundColor: VESK_PRIMARY,
    color: '#FFFFFF',
    fontSize: 12,
    lineHeight: 22,
    fontWeight: '700',
    textAlign: 'center',
  },
  chevron: { marginLeft: 'auto' },
  topics: { flexDirection: 'row', flexWrap: 'wrap', gap: 9, paddingHorizontal: 14, paddingBottom: 16 },
});
