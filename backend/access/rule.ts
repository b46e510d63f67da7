import type { Change, Commit, Fields, Timestamp } from '../firestore/model.ts';
import { sameValue, valueAt } from '../firestore/values.ts';
import type { FieldName } from '../serverRecords.ts';
import type { Viewer } from './viewer.ts';

/** A record that the caller wants to read. */
export interface Look {
  readonly viewer: Viewer;
  readonly path: string;
  readonly fields: Fields;
}

/**
 * One change of a client's commit. `fields` is the record before the change, or the new record if
 * there was none, so a read rule can be applied to an edit too.
 */
export interface Edit extends Look {
  /** Empty for a new record. */
  readonly before: Fields;
  /** Empty for a deleted one. */
  readonly after: Fields;
  /** The names of the fields that differ. */
  readonly changed: readonly FieldName[];
  readonly batch: Batch;
}

export type Rule<Subject> = (subject: Subject) => boolean;

/** All changes of one commit, since some are allowed only together. */
export class Batch {
  readonly time: Timestamp;
  readonly changes: readonly Change[];
  readonly #viewer: Viewer;
  readonly #byPath: ReadonlyMap<string, Change>;

  constructor(viewer: Viewer, commit: Commit) {
    this.time = commit.time;
    this.changes = commit.changes;
    this.#viewer = viewer;
    this.#byPath = new Map(commit.changes.map((change) => [change.path, change]));
  }

  edit({ path, before, after }: Change): Edit {
    const was = before?.fields ?? {};
    const becomes = after?.fields ?? {};
    return {
      viewer: this.#viewer,
      path,
      fields: before ? was : becomes,
      before: was,
      after: becomes,
      changed: differences(was, becomes),
      batch: this,
    };
  }

  before(path: string): Fields | undefined {
    return this.#viewer.get(path)?.fields;
  }

  after(path: string): Fields | undefined {
    const change = this.#byPath.get(path);
    return change ? change.after?.fields : this.before(path);
  }

  /** 1 when the commit creates this record, -1 when it deletes it, else 0. */
  step(path: string): number {
    return Number(this.after(path) !== undefined) - Number(this.before(path) !== undefined);
  }
}

function differences(before: Fields, after: Fields): FieldName[] {
  // A client may write names that no record has: `table.ts` refuses those.
  const names = new Set([...Object.keys(before), ...Object.keys(after)] as FieldName[]);
  return [...names].filter((name) => {
    const was = valueAt(before, [name]);
    const becomes = valueAt(after, [name]);
    return was === undefined || becomes === undefined || !sameValue(was, becomes);
  });
}

export const everybody: Rule<Look> = () => true;
export const nobody: Rule<Look> = () => false;

export function isServerTime({ after, batch }: Edit, field: FieldName): boolean {
  return batch.time.equals(after[field]);
}

/** Whether the edit leaves all other fields alone. */
export function touchesOnly({ changed }: Edit, fields: readonly FieldName[]): boolean {
  return changed.every((field) => fields.includes(field));
}
