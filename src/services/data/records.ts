import {
  type CollectionReference,
  collection,
  type DocumentReference,
  doc,
  type FieldPath,
  orderBy as orderByAnything,
  type QueryConstraint,
  type WhereFilterOp,
  where as whereAnything,
} from 'firebase/firestore';
import type { Collection, FieldName, FieldsIn, WrittenIn } from '@/records/kinds';
import { db } from '@/shell/backend/firebase';

/*
 * The SDK's `collection`, `doc`, `where` and `orderBy`, which here know the stored records: what is read has the type of
 * its collection, and a misspelt field doesn't compile, neither in a query nor in a write. Nor does an update of a field
 * that only older records have.
 */

type Fields<Path extends string> = Path extends Collection ? FieldsIn<Path> : never;
export type TopLevel = Exclude<Collection, `${string}/${string}`>;
type Below<Name extends TopLevel> = Collection extends infer Path
  ? Path extends `${Name}/${infer Rest}`
    ? Rest
    : never
  : never;

type Written<Path extends string> = Path extends Collection ? WrittenIn<Path> : never;
type Records<Path extends string> = CollectionReference<Fields<Path>, Written<Path>>;
export type RecordReference<Path extends string> = DocumentReference<Fields<Path>, Written<Path>>;

/** `recordsIn('posts')`, or `recordsIn('users', uid, 'savedVideos')`. */
export function recordsIn<Name extends TopLevel>(name: Name): Records<Name>;
export function recordsIn<Name extends TopLevel, Rest extends Below<Name>>(
  name: Name,
  id: string,
  rest: Rest,
): Records<`${Name}/${Rest}`>;
export function recordsIn(name: string, ...below: string[]) {
  return collection(db, name, ...below);
}

/** `recordAt('posts', id)`, or `recordAt('users', uid, 'savedVideos', id)`. */
export function recordAt<Name extends TopLevel>(name: Name, id: string): RecordReference<Name>;
export function recordAt<Name extends TopLevel, Rest extends Below<Name>>(
  name: Name,
  id: string,
  rest: Rest,
  restId: string,
): RecordReference<`${Name}/${Rest}`>;
export function recordAt(name: string, ...below: string[]) {
  return doc(db, name, ...below);
}

type Field = FieldName | `${FieldName}.${string}` | FieldPath;

export const where: (field: Field, operator: WhereFilterOp, value: unknown) => QueryConstraint = whereAnything;
export const orderBy: (field: Field, direction?: 'asc' | 'desc') => QueryConstraint = orderByAnything;
