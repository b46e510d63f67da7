/*
 * Lists the recent searches, each with a button that removes it, under a heading that can clear
 * them all. It holds no entries itself: every change goes out through the callbacks and comes back
 * as new items. Only the choice between the short and the full list is its own state, which is
 * lost when the component unmounts.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { QueryLine } from './QueryLine';
import type { RecentSearchEntry } from './recentSearches';
import { SectionHeading } from './SectionHeading';

interface SearchRecentProps {
  items: readonly RecentSearchEntry[];
  onPress: (text: string) => void;
  onRemove: (id: string) => void;
  onClear: () => void;
}

/**
 * With three entries there is no toggle; with four, three are shown and the toggle appears.
 */
const SHOWN_AT_FIRST = 3;

export const SearchRecent = memo(function SearchRecent({ items, onPress, onRemove, onClear }: SearchRecentProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const [expanded, setExpanded] = useState(false);
  // This return has to stay below the hooks, since they must run at every render, also for an
  // empty list.
  if (items.length === 0) return null;
  const shown = expanded ? items : items.slice(0, SHOWN_AT_FIRST);
  // Kept untranslated, because it serves both as the phrase of the text and as the key for the
  // label.
  const toggle = expanded ? 'Ver menos' : 'Ver todo';
  return (
    <View>
      <SectionHeading title="Recientes">
        <Tap label={uiText('Borrar todo')} onPress={onClear}>
          <AppText phrase="Borrar todo" variant="note" weight="semibold" color="accent" />
        </Tap>
      </SectionHeading>
      {shown.map(({ id, text }, index) => (
        <QueryLine
          key={id}
          icon="time-outline"
          text={text}
          onPress={() => onPress(text)}
          showDivider={index < shown.length - 1}
        >
          <IconButton
            icon="close"
            label={asWritten(uiText('Quitar {{value0}} de recientes', { value0: text }))}
            color={theme.secondaryText}
            onPress={() => onRemove(id)}
          />
        </QueryLine>
      ))}
      {items.length > SHOWN_AT_FIRST && (
        <Tap
          label={uiText(toggle)}
          aria-expanded={expanded}
          onPress={() => setExpanded(!expanded)}
          style={styles.toggle}
        >
          <AppText phrase={toggle} variant="note" weight="semibold" color="secondaryText" />
        </Tap>
      )}
    </View>
  );
});

const styles = StyleSheet.create({ toggle: { alignSelf: 'center', paddingHorizontal: 20, paddingVertical: 13 } });
