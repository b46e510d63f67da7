import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { withoutHalves } from '@/records/names';
import { Tap } from '../controls/Tap';
import { AppText, type AppTextProps } from './AppText';
import { useFolding } from './useFolding';

const LINE_HEIGHT = 21;
const LINES = 15;

interface FoldedTextProps extends Pick<AppTextProps, 'variant' | 'selectable'> {
  text: string;
  /** A longer text shows only this many letters at first, even if they take fewer lines. */
  letters?: number;
  /** Stands before the text, such as the name of whom it answers. */
  children?: ReactNode;
}

/** Somebody's words in a list. What is longer than 15 lines is cut until the user asks for more. */
export function FoldedText({ text, letters, children, ...look }: FoldedTextProps) {
  useUiLanguage();
  const folding = useFolding(text, { lines: LINES, lineHeight: LINE_HEIGHT, letters });
  const { isLong, isExpanded, toggle, drawing, folded } = folding;
  const isCut = letters !== undefined && text.length > letters && !isExpanded;
  const caption = isExpanded ? 'Mostrar menos' : 'Ver más';
  return (
    <>
      <AppText key={drawing} {...look} {...folded} style={styles.text}>
        {children}
        {isCut ? `${withoutHalves(text.slice(0, letters))}...` : text}
      </AppText>
      {isLong && (
        <Tap label={uiText(caption)} aria-expanded={isExpanded} onPress={toggle} style={styles.toggle}>
          <AppText phrase={caption} variant="note" weight="semibold" color="accent" />
        </Tap>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  text: { lineHeight: LINE_HEIGHT },
  toggle: { alignSelf: 'flex-start', paddingVertical: 4 },
});
