import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { withoutHalves } from '@/records/names';
import { AppText, type AppTextProps } from './AppText';
import { FoldToggle } from './FoldToggle';
import { useFolding } from './useFolding';

/** How long what people write may be in a list until it is cut. */
export const FOLDING = { lines: 15, lineHeight: 21 };

interface FoldedTextProps extends Pick<AppTextProps, 'variant' | 'selectable'> {
  text: string;
  /** A longer text shows only this many letters at first, even if they take fewer lines. */
  letters?: number;
  /** Stands before the text, such as the name of whom it answers. */
  children?: ReactNode;
}

/** Somebody's words in a list. What is longer than 15 lines is cut until the user asks for more. */
export function FoldedText({ text, letters, children, ...look }: FoldedTextProps) {
  const folding = useFolding(text, { ...FOLDING, letters });
  const isCut = letters !== undefined && text.length > letters && !folding.isExpanded;
  return (
    <>
      <AppText key={folding.drawing} {...look} {...folding.folded} style={styles.text}>
        {children}
        {isCut ? `${withoutHalves(text.slice(0, letters))}...` : text}
      </AppText>
      <FoldToggle {...folding} />
    </>
  );
}

const styles = StyleSheet.create({ text: { lineHeight: FOLDING.lineHeight } });
