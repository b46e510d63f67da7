/*
 * Shows a post's text and, when it is long, a button that unfolds and folds it. The folding hook
 * decides what is long and supplies the props that limit the text; this component only draws the
 * result and passes presses to `toggle`.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useFolding } from '@/shell/text/useFolding';
import { useTheme } from '@/shell/theme/useTheme';
import { CARD_PADDING, cardStyles } from './cardStyles';

/**
 * Shared by the text style and the folding settings, which must agree: four lines of 22 make 88.
 */
const LINE_HEIGHT = 22;
const FOLDING = { lines: 4, lineHeight: LINE_HEIGHT, letters: 180 };

/** A post's text, collapsed to four lines. */
export function PostContent({ text }: { text: string }) {
  useUiLanguage();
  const { theme } = useTheme();
  const { isLong, isExpanded, toggle, drawing, folded } = useFolding(text, FOLDING);
  // Stands after the hooks, since React needs the same hooks in the same order at each render,
  // with or without text.
  if (!text) return null;

  const caption = isExpanded ? 'Mostrar menos' : 'Ver más';
  // A change of `drawing` gives the text a new key, so React mounts it afresh instead of updating
  // it.
  return (
    <View style={styles.content}>
      <AppText key={drawing} {...folded} style={styles.text}>
        {text}
      </AppText>
      {isLong && (
        <Tap
          label={uiText(isExpanded ? 'Mostrar menos texto' : 'Ver publicación completa')}
          shows={uiText(caption)}
          aria-expanded={isExpanded}
          onPress={toggle}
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
