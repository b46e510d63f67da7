import { uidOf } from '../../src/records/uids.ts';
import type { Fields, Value } from '../firestore/model.ts';
import { idOf } from '../firestore/paths.ts';
import { sameValue } from '../firestore/values.ts';
import type { FieldName } from '../serverRecords.ts';
import { COUNTERS } from './fieldRoles.ts';
import { isPlainName } from './people.ts';
import { type Batch, type Edit, isServerTime } from './rule.ts';
import { tallyBelow } from './threads.ts';

/** Whether a counter or list has changed in a way that any reader of the record may change it. */
type Move = (edit: Edit, field: FieldName) => boolean;

export type Moves = Readonly<Partial<Record<FieldName, Move>>>;

export function isUntouched(fields: Fields): boolean {
  return COUNTERS.every((name) => {
    const value = fields[name] ?? 0;
    return Array.isArray(value) ? value.length === 0 : value === 0;
  });
}

export function mayMove(edit: Edit, field: FieldName, moves: Moves): boolean {
  if (field === 'updatedAt') return isServerTime(edit, field) && isBesideAnother(edit);
  return Object.hasOwn(moves, field) && moves[field]?.(edit, field) === true;
}

/** `updatedAt` may not change alone. Unliking at a count of 0 changes no other field, but deletes the like's mark. */
function isBesideAnother({ viewer, path, changed, batch }: Edit): boolean {
  const mark = `/${idOf(path)}_${viewer.uid}`;
  return changed.length > 1 || batch.changes.some((other) => other.path.endsWith(mark) && other.before && !other.after);
}

export const plusOne: Move = ({ before, after }, field) => after[field] === count(before[field]) + 1;

export const plusOrMinusOne: Move = ({ before, after }, field) => {
  const steps = [count(before[field]) + 1, count(before[field]) - 1];
  return steps.some((step) => step >= 0 && step === after[field]);
};

/** The caller adds or removes only their own entry in a list of users, and never a second one. */
export const ownEntry: Move = (edit, field) => {
  const own = ownEntries(edit, field);
  return own !== undefined && own.after.length <= Math.max(1, own.before.length);
};

/** Like `ownEntry`, but the caller's entry in an older form may stay beside the new one: readers count them once. */
export const ownEntryOfAnyForm: Move = (edit, field) => {
  const own = ownEntries(edit, field)?.after;
  return own?.every((entry, index) => !own.slice(0, index).some((other) => sameValue(other, entry))) === true;
};

/**
 * The caller's entries in a list before and after the write, or undefined if anybody else's changed.
 * It compares the lists because some screens write them whole.
 */
function ownEntries(
  { viewer, before, after }: Edit,
  field: FieldName,
): Record<'before' | 'after', Value[]> | undefined {
  const was = listOf(before[field]);
  const becomes = after[field];
  if (!Array.isArray(becomes)) return undefined;
  const isOwn = (entry: Value) => uidOf(entry) === viewer.uid;
  const others = (list: readonly Value[]) => list.filter((entry) => !isOwn(entry));
  const own = { before: was.filter(isOwn), after: becomes.filter(isOwn) };
  const isKnown = (entry: Value) => own.before.some((old) => sameValue(old, entry));
  const areNamedWell = own.after.every((entry) => isPlainName(entry, viewer.uid) || isKnown(entry));
  return areNamedWell && sameValue(others(becomes), others(was)) ? own : undefined;
}

/** A list of likers and its length, which only move together. */
export function entryAndCount(list: FieldName, counter: FieldName): Moves {
  const move: Move = (edit) => {
    const isListed = (fields: Fields) => listOf(fields[list]).some((entry) => uidOf(entry) === edit.viewer.uid);
    const step = Number(isListed(edit.after)) - Number(isListed(edit.before));
    return ownEntry(edit, list) && edit.after[counter] === stepped(edit.before[counter], step);
  };
  return { [list]: move, [counter]: move };
}

/** The counter changes only in the commit that sets or deletes the caller's mark, such as `postLikes/{post}_{uid}`. */
export function withMark(marks: string): Move {
  return ({ viewer, path, before, after, batch }, field) =>
    after[field] === stepped(before[field], batch.step(`${marks}/${idOf(path)}_${viewer.uid}`));
}

/** Whether a mark comes with its counter's change. Otherwise setting and deleting marks could drain the counter. */
export function isCounted({ viewer, path, batch }: Edit, marked: string, counter: FieldName): boolean {
  const target = `${marked}/${idOf(path).slice(0, -viewer.uid.length - 1)}`;
  const after = batch.after(target);
  if (!after) return batch.step(path) < 0;
  return count(after[counter]) === stepped(batch.before(target)?.[counter], batch.step(path));
}

/** The counter of comments or replies moves in the commit that adds or removes them. */
export const withComments: Move = ({ path, after, batch }, field) =>
  after[field] === count(after[field]) && countsComments(batch, path, field);

/** Whether the counter matches the commit's comments. A deletion may skip it: the parent may be unreadable by now. */
export function countsComments(batch: Batch, parent: string, counter: FieldName): boolean {
  const { added, removed } = tallyBelow(batch, parent);
  const rise = count(batch.after(parent)?.[counter]) - count(batch.before(parent)?.[counter]);
  return rise <= added && rise >= added - removed;
}

function stepped(before: Value | undefined, step: number): number {
  return Math.max(0, count(before) + step);
}

/** A counter that is missing or not a whole number counts from 0. */
function count(value: Value | undefined): number {
  return typeof value === 'number' && Number.isSafeInteger(value) && value > 0 ? value : 0;
}

function listOf(value: Value | undefined): readonly Value[] {
  return Array.isArray(value) ? value : [];
}
