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
import { isMap, valueAt } from './values.ts';

type SetWrite = Extract<Write, { kind: 'set' }>;

/** What the writes would do to the documents that `reader` knows. Nothing is changed yet. */
export function outcomeOf(writes: readonly Write[], time: Timestamp, reader: Reader): CommitResult {
  const touched = new Map<string, StoredDocument | undefined>();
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
    const { fields, results } = written(write, current, time);
    touched.set(path, { path, fields, createTime: current?.createTime ?? time, updateTime: time });
    return results;
  });
  const changes = [...touched].map(([path, after]): Change => ({ path, before: reader.get(path), after }));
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

function written(write: SetWrite, current: StoredDocument | undefined, time: Timestamp) {
  const draft: ValueMap = { ...(write.mask ? current?.fields : write.fields) };
  for (const field of write.mask ?? []) place(draft, field, valueAt(write.fields, field));
  const results = (write.transforms ?? []).map((transform) => {
    const { value, result } = transformed(valueAt(draft, transform.field), transform, time);
    place(draft, transform.field, value);
    return result;
  });
  return { fields: sealFields(draft), results };
}

/** Sets or deletes one field. `map` is changed, the maps inside it are shared with others and replaced by copies. */
function place(map: ValueMap, [name = '', ...rest]: FieldPath, value: Value | undefined): void {
  checkFieldName(name);
  if (rest.length > 0) {
    const inner = valueAt(map, [name]);
    if (value === undefined && !isMap(inner)) return;
    const copy = isMap(inner) ? { ...inner } : {};
    place(copy, rest, value);
    map[name] = copy;
  } else if (value === undefined) {
    delete map[name];
  } else {
    map[name] = value;
  }
}
