import { fieldsOf, listOf, textOf } from '@/records/fields';
import { isRecordId } from '@/records/recordId';

/** How a screen reads the entries of `followers` and `following`: older records hold references, maps and paths. */
interface EntryRule {
  text: (entry: string) => string;
  /** The fields that may name the person in a reference or a map. The first filled one counts. */
  fields: readonly ('id' | 'uid' | 'path')[];
}

const asStored = (text: string) => text;
const trimmed = (text: string) => text.trim();
const lastSegment = (path: string) => path.trim().split('/').filter(Boolean).at(-1)?.trim() ?? '';

export const ENTRY_RULES = {
  followLists: { text: trimmed, fields: ['path', 'id', 'uid'] },
  friends: { text: asStored, fields: ['id', 'uid'] },
  stories: { text: lastSegment, fields: ['id', 'uid'] },
} as const satisfies Record<string, EntryRule>;

/** The people in a stored list, each once and in its order. What can't be an id is left out. */
export function followListIds(list: unknown, rule: EntryRule): string[] {
  return [...new Set(listOf(list).map((entry) => normalizeUserId(entry, rule)))].filter(isRecordId);
}

function normalizeUserId(entry: unknown, { text, fields }: EntryRule): string {
  if (typeof entry === 'string') return text(entry);
  const stored = fieldsOf(entry);
  const field = fields.find((name) => textOf(stored[name]) !== '');
  if (!field) return '';
  return (field === 'path' ? lastSegment : text)(textOf(stored[field]));
}
