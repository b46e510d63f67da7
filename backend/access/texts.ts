import { hasPiledAccents } from '../../src/records/accents.ts';
import { isInvisible, withoutControls } from '../../src/records/names.ts';
import type { Value } from '../firestore/model.ts';
import { isMap } from '../firestore/values.ts';
import type { FieldName } from '../serverRecords.ts';
import { LINES, PARAGRAPHS, WORD_LISTS } from './fieldRoles.ts';
import type { Edit, Rule } from './rule.ts';

type Shape = (value: Value | undefined) => boolean;

/** Both limits lie far above those of the app's own input fields. */
const line = textUpTo(1000);
const paragraphs = textUpTo(10_000);

/** An empty name gives way to the username. Lists would show one that nobody sees, or that breaks their sentences. */
const shownName: Shape = (value) =>
  line(value) && (!value || (!isInvisible(String(value)) && withoutControls(String(value)) === value));

const NAMES: readonly FieldName[] = [
  'display_name',
  'displayName',
  'name',
  'username',
  'userName',
  'replyToName',
  'replyToUsername',
];

/** What any other word would hide, the access rules would keep open. */
const AUDIENCES: readonly (Value | undefined)[] = ['public', 'followers', 'private'];

const MOST_POLL_OPTIONS = 10;
const pollText = textUpTo(100);
/** Authors give no votes. */
const pollOption: Shape = (option) =>
  isMap(option) ? pollText(option.text) && (option.votes ?? 0) === 0 : pollText(option);

/** By field name: a name has the same shape in every collection. */
const SHAPES: ReadonlyMap<string, Shape> = new Map([
  ...LINES.map((name) => [name, line] as const),
  ...PARAGRAPHS.map((name) => [name, paragraphs] as const),
  ...WORD_LISTS.map((name) => [name, listOf(paragraphs)] as const),
  ...NAMES.map((name) => [name, shownName] as const),
  ['visibility', (value) => isAbsent(value) || AUDIENCES.includes(value)],
  [
    'poll',
    (poll) =>
      isAbsent(poll) || (isMap(poll) && line(poll.question) && listOf(pollOption, MOST_POLL_OPTIONS)(poll.options)),
  ],
]);

/** Checks the texts that a write changes. An older record with a bad text can still be liked. */
export const hasSoundTexts: Rule<Edit> = ({ changed, after }) =>
  changed.every((field) => !holdsPiledAccents(after[field]) && (SHAPES.get(field)?.(after[field]) ?? true));

/** Whatever the field is for: screens and the search also read those that no description calls a text. */
function holdsPiledAccents(value: Value | undefined): boolean {
  if (typeof value === 'string') return hasPiledAccents(value);
  if (Array.isArray(value)) return value.some(holdsPiledAccents);
  return isMap(value) && Object.entries(value).flat().some(holdsPiledAccents);
}

function textUpTo(longest: number): Shape {
  return (value) => isAbsent(value) || (typeof value === 'string' && value.length <= longest);
}

function listOf(entry: Shape, most = 1000): Shape {
  return (value) => isAbsent(value) || (Array.isArray(value) && value.length <= most && value.every(entry));
}

function isAbsent(value: Value | undefined): boolean {
  return value === undefined || value === null;
}
