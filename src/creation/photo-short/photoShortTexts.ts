export const LONGEST_TITLE = 100;

/** As a photo short stores them. `text` holds everything, for readers that treat it like any post. */
interface PhotoShortTexts {
  text: string;
  title: string;
  description: string;
}

export function joinedTexts(typedTitle: string, typedDescription: string): PhotoShortTexts {
  const [title, description] = [typedTitle.trim(), typedDescription.trim()];
  return { text: [title, description].filter(Boolean).join('\n'), title, description };
}

/** The same for a text that was edited as a whole: its first line is the title, as far as it fits. */
export function splitText(whole: string): PhotoShortTexts {
  const text = whole.trim();
  const [firstLine = ''] = text.split('\n', 1);
  // Without half of an emoji at the cut.
  const title = firstLine.slice(0, LONGEST_TITLE).replace(/[\uD800-\uDBFF]$/, '');
  return { text, title: title.trim(), description: text.slice(title.length).trim() };
}
