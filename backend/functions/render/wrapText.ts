const words = new Intl.Segmenter('es', { granularity: 'word' });
const characters = new Intl.Segmenter('es', { granularity: 'grapheme' });

/** Scripts without spaces, where a line may end between any two words. */
const UNSPACED = /^[\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}\p{sc=Thai}]/u;

/** Breaks one paragraph into lines as a text view does: between words, and inside a word that is longer than a line. */
export function wrapText(paragraph: string, fits: (line: string) => boolean): string[] {
  const pieces = unbreakable(paragraph).flatMap((word) =>
    fits(word.trimEnd()) ? [word] : Array.from(characters.segment(word), ({ segment }) => segment),
  );
  const lines: string[] = [];
  let line = '';
  for (const piece of pieces) {
    if (line && !fits((line + piece).trimEnd())) {
      lines.push(line.trimEnd());
      line = '';
    }
    line += piece;
  }
  return [...lines, line.trimEnd()];
}

/** The words, each with the punctuation and the spaces that follow it. */
function unbreakable(paragraph: string): string[] {
  const pieces: string[] = [];
  for (const { segment } of words.segment(paragraph)) {
    const begins = /[\s-]$/.test(pieces.at(-1) ?? '') || UNSPACED.test(segment);
    pieces.push(begins ? segment : (pieces.pop() ?? '') + segment);
  }
  return pieces;
}
