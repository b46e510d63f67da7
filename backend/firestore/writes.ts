import { Refusal } from '../errors.ts';
import type {
  Change,
  CommitResult,
  FieldPath,
  Precondition,
  Reader,
  StoredDocument,
  Timestamp,
  Value,
  ValueMap,
  Write,
} from './model.ts';
import { checkDocumentPath } from './paths.ts';
import { checkFieldName, sealFields } from './seal.ts';
import { transformed } from './transforms.ts';
import { isMap, sameValue, valueAt } from './values.ts';

type SetWrite = Extract<Write, { kind: 'set' }>;

/**
 * The maps that this commit has made and may change. It copies any other map once, however often it writes there: with a
 * copy for each write, a commit of many small ones to a large record would take minutes.
 */
type OwnMaps = Set<ValueMap>;

/** What the writes would do to the documents that `reader` knows. Nothing is changed yet. */
export function outcomeOf(writes: readonly Write[], time: Timestamp, reader: Reader): CommitResult {
  const touched = new Map<string, StoredDocument | undefined>();
  const own: OwnMaps = new Set();
  const transformResults = writes.map((write) => {
    const { path, precondition } = write;
    checkDocumentPath(path);
    const current = touched.has(path) ? touched.get(path) : reader.get(path);
    if (precondition) check(precondition, path, current);
    if (write.kind === 'verify') return [];
    if (write.kind === 'delete') {
      touched.set(path, undefined);
      return [];
    }
    const { fields, results } = written(write, current, time, own);
    touched.set(path, { path, fields, createTime: current?.createTime ?? time, updateTime: time });
    return results;
  });
  const changes = [...touched].map(([path, draft]): Change => {
    const before = reader.get(path);
    // As in the hosted service, a write that changes nothing leaves the document's time alone. Otherwise whoever may read
    // a document could keep others' transactions from ever getting through.
    if (before && draft && sameValue(before.fields, draft.fields)) return { path, before, after: before };
    return { path, before, after: draft && { ...draft, fields: sealFields(draft.fields) } };
  });
  return { time, changes, transformResults };
}

function check(precondition: Precondition, path: string, current: StoredDocument | undefined): void {
  if ('updateTime' in precondition) {
    if (!current?.updateTime.equals(precondition.updateTime)) {
      throw new Refusal('FAILED_PRECONDITION', `The document was changed meanwhile: ${path}`);
    }
  } else if (precondition.exists && !current) {
    throw new Refusal('NOT_FOUND', `No document to update: ${path}`);
  } else if (!precondition.exists && current) {
    throw new Refusal('ALREADY_EXISTS', `Document already exists: ${path}`);
  }
}

function written(write: SetWrite, current: StoredDocument | undefined, time: Timestamp, own: OwnMaps) {
  const draft = ownCopy(write.mask ? current?.fields : write.fields, own);
  for (const field of write.mask ?? []) place(draft, field, valueAt(write.fields, field), own);
  const results = (write.transforms ?? []).map((transform) => {
    const { value, result } = transformed(valueAt(draft, transform.field), transform, time);
    place(draft, transform.field, value, own);
    return result;
  });
  return { fields: draft, results };
}

function ownCopy(map: ValueMap | undefined, own: OwnMaps): ValueMap {
  if (map && own.has(map)) return map;
  const copy = { ...map };
  own.add(copy);
  return copy;
}

/** Sets or deletes one field of an own map. */
function place(map: ValueMap, [name = '', ...rest]: FieldPath, value: Value | undefined, own: OwnMaps): void {
  checkFieldName(name);
  if (rest.length > 0) {
    const inner = valueAt(map, [name]);
    if (value === undefined && !isMap(inner)) return;
    const copy = ownCopy(isMap(inner) ? inner : undefined, own);
    place(copy, rest, value, own);
    map[name] = copy;
  } else if (value === undefined) {
    delete map[name];
  } else {
    map[name] = value;
  }
}
