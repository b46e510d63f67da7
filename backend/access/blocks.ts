import { ownerOf } from '../../src/records/author.ts';
import { uidOf } from '../../src/records/uids.ts';
import type { Value } from '../firestore/model.ts';
import type { FieldName } from '../serverRecords.ts';
import type { Edit, Rule } from './rule.ts';

/** Whether the write adds a like to a record whose author has blocked the caller. */
export const likesDespiteBlock: Rule<Edit> = (edit) =>
  (addsCaller(edit, 'likes') || addsCaller(edit, 'likedBy')) && edit.viewer.isBlockedBy(ownerOf(edit.before));

/** Whether the write raises this counter, or puts the caller on this list of users. */
export function addsCaller({ viewer, before, after }: Edit, field: FieldName): boolean {
  const count = (value: Value | undefined) => {
    if (Array.isArray(value)) return Number(value.some((entry) => uidOf(entry) === viewer.uid));
    return typeof value === 'number' && value > 0 ? value : 0;
  };
  return count(after[field]) > count(before[field]);
}
