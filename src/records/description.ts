/*
 * How stored records are described. Each kind has a file in this folder that lists every field which anybody writes or
 * reads. The kind's type, its readers and the backend's rules about it follow from that list.
 */

/**
 * What a field holds. That also tells who writes it, unless the field says `by: 'server'`.
 *
 * - Others see these as the author wrote them, and a change needs a review: a `line` or `paragraphs` of text, a list of
 *   `words`, a `poll`, and the address of a `picture` or `clip`. There may be several addresses, in a list or a map.
 * - `state`: whether the record shows. A change needs a review too.
 * - `data`: what nobody reads as somebody's words, such as a switch, a number, one of the app's own words, the id of
 *   another record, or a text made comparable for queries. The author changes it without a review.
 * - `author`: names the author. It never changes.
 * - `byline`: a copy of somebody's name, picture or badge. What the author wrote there, the review replaces.
 * - `counter`, and `people` who have liked, saved or seen the record: readers change these, one step at a time.
 * - `time`: when something happened.
 */
export type Role = 'line' | 'paragraphs' | 'words' | 'poll' | 'picture' | 'clip' | 'state' | OtherRole;
type OtherRole = 'data' | 'author' | 'byline' | 'counter' | 'people' | 'time';

interface Field {
  readonly is: Role;
  /** Only the backend writes it. */
  readonly by?: 'server';
  /** False where a text changes without a review because no screen shows it. */
  readonly reviewed?: false;
  /** Other names under which the same is written. */
  readonly also?: readonly string[];
  /** Names that only records from older versions of the app have. They are read, and nobody may write them any more. */
  readonly older?: readonly string[];
}

export type Description = Readonly<Record<string, Field>>;

type ListedIn<Value, List extends 'also' | 'older'> =
  Value extends Readonly<Record<List, readonly (infer Name extends string)[]>> ? Name : never;
type OtherNames<Kind extends Description> = {
  [Name in keyof Kind]: ListedIn<Kind[Name], 'also'> | ListedIn<Kind[Name], 'older'>;
}[keyof Kind];

/** The fields of a kind of record. Their names are known, their values aren't: another user may have written anything. */
export type FieldsOf<Kind extends Description> = { readonly [Name in keyof Kind]?: unknown } & {
  readonly [Name in OtherNames<Kind>]?: unknown;
};

/** What may be written of them today. */
export type WrittenOf<Kind extends Description> = { readonly [Name in keyof Kind]?: unknown } & {
  readonly [Name in keyof Kind as ListedIn<Kind[Name], 'also'>]?: unknown;
};

/** A record with its id. `fields.ts` has the readers for its values. */
export type RecordOf<Kind extends Description> = { readonly id: string } & FieldsOf<Kind>;
