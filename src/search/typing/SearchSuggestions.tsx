/*
 * Lists the suggestions, each with two ways to use it: a press on the line submits the text, and
 * the arrow at its end only fills the field. The component keeps no state and passes the text on
 * unchanged in both cases. It is memoised, so it renders again for a new list or new callbacks,
 * not for every render of the screen.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import type { Suggestion } from '../service/suggestions';
import { QueryLine } from './QueryLine';
import { SectionHeading } from './SectionHeading';

interface SearchSuggestionsProps {
  suggestions: readonly Suggestion[];
  /**
   * Searches for the text at once.
   */
  onPress: (text: string) => void;
  /** Puts the text into the field without searching for it. */
  onFill: (text: string) => void;
}

export const SearchSuggestions = memo(function SearchSuggestions(props: SearchSuggestionsProps) {
  const { suggestions, onPress, onFill } = props;
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View>
      <SectionHeading title="Sugerencias" />
      {suggestions.map(({ id, text }, index) => (
        <QueryLine
          key={id}
          icon="search-outline"
          text={text}
          onPress={() => onPress(text)}
          showDivider={index < suggestions.length - 1}
        >
          <Tap
            label={uiText('Completar con {{value0}}', { value0: text })}
            onPress={() => onFill(text)}
            style={styles.fill}
          >
            <Icon name="arrow-up" size={19} color={theme.secondaryText} style={styles.arrow} />
          </Tap>
        </QueryLine>
      ))}
    </View>
  );
});

/**
 * The arrow points up by itself; turned by 45 degrees to the left, it points back towards the
 * field.
 */
const styles = StyleSheet.create({
  fill: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
  arrow: { transform: [{ rotate: '-45deg' }] },
});
