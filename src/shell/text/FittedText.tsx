import { AppText, type AppTextProps } from './AppText';

export interface FittedTextProps extends Omit<AppTextProps, 'ref' | 'numberOfLines'> {
  /** How small the text may become, as a part of its size, before it is cut after all. */
  minimumFontScale?: number;
}

/** One line that shrinks where it would be cut: a word can be twice as long in another language. */
export function FittedText({ minimumFontScale = 0.75, ...text }: FittedTextProps) {
  return <AppText {...text} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={minimumFontScale} />;
}
