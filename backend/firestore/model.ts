import type { FieldName } from '../serverRecords.ts';
import { idOf } from './paths.ts';

/**
 * The records of the document database as the rest of the backend sees them: plain JavaScript
 * values, with a class for each of the kinds that JSON lacks.
 */

export class Timestamp {
  readonly seconds: number;
  readonly nanos: number;

  constructor(seconds: number, nanos = 0) {
    this.seconds = seconds;
    this.nanos = nanos;
  }

  static fromMillis(millis: number): Timestamp {
    const seconds = Math.floor(millis / 1000);
    return new Timestamp(seconds, Math.round((millis - seconds * 1000) * 1e6));
  }

  static now(): Timestamp {
    return Timestamp.fromMillis(Date.now());
  }

  toMillis(): number {
    return this.seconds * 1000 + this.nanos / 1e6;
  }

  equals(other: unknown): boolean {
    return other instanceof Timestamp && other.seconds === this.seconds && other.nanos === this.nanos;
  }
}

export class Reference {
  /** "users/ana": without the project, since a record never points into another one. */
  readonly path: string;

  constructor(path: string) {
    this.path = path;
  }

  get id(): string {
    return idOf(this.path);
  }
}

export class GeoPoint {
  readonly latitude: number;
  readonly longitude: number;

  constructor(latitude: number, longitude: number) {
    this.latitude = latitude;
    this.longitude = longitude;
  }
}

export type Value =
  null | boolean | number | string | Timestamp | Reference | GeoPoint | Uint8Array | Value[] | ValueMap;

/** Any map, such as one inside a record. */
export interface ValueMap {
  [name: string]: Value;
}

/** A record's fields. A name that no kind of record has doesn't compile. */
export type Fields = { [Name in FieldName]?: Value };

export interface StoredDocument {
  readonly path: string;
  readonly fields: Fields;
  readonly createTime: Timestamp;
  readonly updateTime: Timestamp;
}

/** A field path as its segments: `a.b` is ['a', 'b'], a name that holds a dot is one segment. */
export type FieldPath = readonly string[];

export type Transform =
  | { field: FieldPath; kind: 'serverTime' }
  | { field: FieldPath; kind: 'increment' | 'maximum' | 'minimum'; by: number }
  | { field: FieldPath; kind: 'union' | 'remove'; values: Value[] };

export type Precondition = { exists: boolean } | { updateTime: Timestamp };

export type Write =
  | {
      kind: 'set';
      path: string;
      fields: Fields;
      /** Only these fields change; one that `fields` lacks is deleted. Without a mask the whole record is replaced. */
      mask?: readonly FieldPath[];
      transforms?: readonly Transform[];
      precondition?: Precondition;
    }
  | { kind: 'delete'; path: string; precondition?: Precondition }
  | { kind: 'verify'; path: string; precondition: Precondition };

export interface Change {
  readonly path: string;
  readonly before: StoredDocument | undefined;
  readonly after: StoredDocument | undefined;
}

export interface Commit {
  /** Also the value of every server time that this commit wrote. */
  readonly time: Timestamp;
  /**
   * One entry for each record that was touched, however many writes did it. Of one that stays as it is, `after` is the
   * same object as `before`: access checks and the writer hear of it, listeners don't.
   */
  readonly changes: readonly Change[];
}

export interface CommitResult extends Commit {
  /** For each write, the results of its transforms in their order. */
  readonly transformResults: readonly (readonly Value[])[];
}

export type Operator =
  '<' | '<=' | '==' | '!=' | '>' | '>=' | 'in' | 'not-in' | 'array-contains' | 'array-contains-any';

/** In queries a name that no kind of record has doesn't compile. */
export type QueriedField = readonly [FieldName | '__name__', ...string[]];

export type Filter =
  { field: QueriedField; op: Operator; value: Value } | { all: readonly Filter[] } | { any: readonly Filter[] };

/** The field path that stands for a record's own id, in filters and orders; its value is a Reference. */
export const DOCUMENT_ID: QueriedField = ['__name__'];

export interface Order {
  readonly field: QueriedField;
  readonly direction: 'asc' | 'desc';
}

export interface Cursor {
  readonly values: readonly Value[];
  /** A start cursor that is `before` includes the record at its position; an end cursor that is `before` leaves it out. */
  readonly before: boolean;
}

export interface Query {
  /** The collection's whole path: "posts" or "users/ana/savedVideos". */
  readonly collection: string;
  readonly where?: Filter;
  readonly orderBy?: readonly Order[];
  readonly start?: Cursor;
  readonly end?: Cursor;
  readonly offset?: number;
  readonly limit?: number;
}

/** Reads that access rules and functions may make. */
export interface Reader {
  get(path: string): StoredDocument | undefined;
}

/** What a caller may see; a list leaves out the rest before it counts and limits. */
export type Visible = (document: StoredDocument) => boolean;
