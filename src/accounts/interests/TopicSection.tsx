/*
 * Shows one titled group of topics as checkbox chips under a header that folds them away. Whether
 * the group is open is local state, while the selection belongs to the parent: a press hands the
 * topic up, and the new look comes back down through `selectedTopics`. Folding unmounts the chips
 * but loses no choice, and the header's count still tells how many are chosen inside.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Chip } from '@/shell/controls/Chip';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import type { Interest } from './catalogue';

interface Props {
  title: string;
  emoji?: string;
  topics: readonly Interest[];
  /**
   * Ids from every section, not just this one.
   */
  selectedTopics: readonly string[];
  onToggleTopic: (topic: Interest) => void;
  /**
   * Read on the first render only; changing it later neither opens nor folds a mounted section.
   */
  defaultExpanded?: boolean;
}

export function TopicSection({ title, emoji, topics, selectedTopics, onToggleTopic, defaultExpanded = true }: Props) {
  const { theme } = useTheme();
  const [expanded, setExpanded] = useState(defaultExpanded);
  // Starts from this section's topics, so ids of other sections don't count: with ['rap', 'nba']
  // chosen, the music section shows 1 and the gaming section, at 0, shows no badge.
  const count = topics.filter(({ id }) => selectedTopics.includes(id)).length;
  return (
    <View style={[styles.section, { backgroundColor: theme.field }]}>
      <Tap label={uiText(title)} aria-expanded={expanded} onPress={() => setExpanded(!expanded)} style={styles.header}>
        {emoji && <AppText style={styles.emoji}>{emoji}</AppText>}
        <AppText phrase={title} weight="bold" style={styles.title} />
        {count > 0 && (
          <AppText variant="caption" weight="bold" color="onFill" centered style={styles.count}>
            {count}
          </AppText>
        )}
        <View style={styles.chevron}>
          <Icon name={expanded ? 'chevron-up' : 'chevron-down'} size={20} color={theme.secondaryText} />
        </View>
      </Tap>
      {expanded && (
        <View style={styles.topics}>
          {topics.map((topic) => (
            <Chip
              key={topic.id}
              label={topic.label}
              role="checkbox"
              chosen={selectedTopics.includes(topic.id)}
              onPress={() => onToggleTopic(topic)}
            >
              <AppText style={styles.topicEmoji}>{topic.emoji}</AppText>
            </Chip>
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
  title: { fontSize: 16, lineHeight: 22 },
  count: {
    minWidth: 22,
    paddingHorizontal: 6,
    borderRadius: 11,
    overflow: 'hidden',
    backgroundColor: VESK_PRIMARY,
    lineHeight: 22,
  },
  topicEmoji: { fontSize: 17, lineHeight: 22 },
  chevron: { marginLeft: 'auto' },
  topics: { flexDirection: 'row', flexWrap: 'wrap', gap: 9, paddingHorizontal: 14, paddingBottom: 16 },
});
