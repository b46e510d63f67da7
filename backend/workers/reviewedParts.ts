import { fieldsOf, firstFilled, listOf, textOf, textsOf } from '../../src/records/fields.ts';
import { REVIEWED_FIELDS, SHOWN_TEXTS, SHOWN_WORDS } from '../access/fieldRoles.ts';
import { digestOf } from '../auth/secrets.ts';
import type { Fields, StoredDocument } from '../firestore/model.ts';

/** Profiles and campaigns can be reported too. */
const REPORTED_TEXTS = ['display_name', 'bio', 'url'] as const;

/** Everything that people can read in a record. */
export function wholeText({ fields: stored }: StoredDocument): string {
  const fields = isJoinedText(stored) ? { ...stored, title: null, description: null } : stored;
  const texts = [
    ...[...SHOWN_TEXTS, ...REPORTED_TEXTS].map((name) => textOf(fields[name])),
    ...pollTexts(fields.poll),
    ...SHOWN_WORDS.map((name) => textsOf(fields[name]).join(' ')),
  ];
  return [...new Set(texts)].filter(Boolean).join('\n\n');
}

export function pollTexts(poll: unknown): string[] {
  const { question, options } = fieldsOf(poll);
  const labels = listOf(options).map((option) => textOf(option) || firstFilled(fieldsOf(option), ['text']));
  return [textOf(question), ...labels];
}

/** Whether the text is the title and the description once more, as a photo post stores it. */
function isJoinedText({ text, title, description }: Fields): boolean {
  const lettersOf = (...parts: unknown[]) => parts.map(textOf).join('').replace(/\s/g, '');
  return lettersOf(text) === lettersOf(title, description);
}

/** Changes with every edit that needs a review, and not with a view or a like. */
export function versionOf({ fields }: StoredDocument): string {
  return digestOf(JSON.stringify(REVIEWED_FIELDS.map((name) => fields[name] ?? null)));
}
