import { isFields } from '../../src/records/fields.ts';
import { isModeratedCollection } from '../../src/records/moderation.ts';
import type { Fields } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import { SHOWN_MEDIA } from './fieldRoles.ts';
import type { Edit, Rule } from './rule.ts';

/**
 * Content shows only the author's own uploads, what this backend serves, and what the record shows already. A picture on
 * a server of the author's own could change after its review, and would tell them who looks at it.
 */
export const showsOwnMedia: Rule<Edit> = ({ viewer, path, before, after, changed }) => {
  const names = isModeratedCollection(collectionOf(path)) ? SHOWN_MEDIA.filter((name) => changed.includes(name)) : [];
  const added = names.flatMap((name) => addressesIn(after[name]));
  const known = new Set(added.length > 0 ? mediaIn(before) : []);
  return added.every((address) => known.has(address) || viewer.mayShow(address));
};

/** The addresses of a record's clips and pictures, each once, clips first. */
export function mediaIn(fields: Fields): string[] {
  return [...new Set(SHOWN_MEDIA.flatMap((name) => addressesIn(fields[name])))];
}

/** A field holds an address, or a list or map of such: `images` may be a list of maps, `sources` is a map. */
export function addressesIn(value: unknown): string[] {
  if (typeof value === 'string') return value ? [value] : [];
  if (Array.isArray(value)) return value.flatMap(addressesIn);
  return isFields(value) ? Object.values(value).flatMap(addressesIn) : [];
}
