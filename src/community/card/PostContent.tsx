import { useState } from 'react';
import { type LayoutChangeEvent, PixelRatio, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { CARD_PADDING, cardStyles } from './cardStyles';

const COLLAPSED_LINES = 4;
const LONGEST_PLAIN = 180;
const LINE_HEIGHT = 22;

/** A post's text, collapsed to four lines. */
export function PostContent({ text }: { text: string }) {
  useUiLanguage();
  const { theme } = useTheme();
  // Both hold the text that they apply to, because lists reuse a card for other posts.
  const [expanded, setExpanded] = useState<string>();
  const [overflowing, setOverflowing] = useState<string>();
  if (!text) return null;

  const isExpanded = expanded === text;
  const caption = isExpanded ? 'Mostrar menos' : 'Ver más';
  const isLong = text.length > LONGEST_PLAIN || overflowing === text;
  // Browsers don't report cut lines. So a short text may take one line more, and its height tells whether it did.
  const lines = isLong ? COLLAPSED_LINES : COLLAPSED_LINES + 1;
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const drawnLines = Math.round(nativeEvent.layout.height / (LINE_HEIGHT * PixelRatio.getFontScale()));
    if (drawnLines > COLLAPSED_LINES) setOverflowing(text);
  };
  return (
    <View style={styles.content}>
      <AppText numberOfLines={isExpanded ? undefined : lines} onLayout={measure} style={styles.text}>
        {text}
      </AppText>
      {isLong && (
        <Tap
          label={uiText(isExpanded ? 'Mostrar menos texto' : 'Ver publicación completa')}
          shows={uiText(caption)}
          aria-expanded={isExpanded}
          onPress={() => setExpanded(isExpanded ? undefined : text)}
          style={[cardStyles.line, styles.toggle]}
        >
          <AppText phrase={caption} variant="callout" weight="semibold" color="accent" />
          <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={14} color={theme.accent} />
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: CARD_PADDING, paddingBottom: 12 },
  text: { lineHeight: LINE_HEIGHT },
  toggle: { alignSelf: 'flex-start', gap: 3, paddingTop: 6 },
});
