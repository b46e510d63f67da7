import { Refusal } from '../errors.ts';
import { isObject, type JsonObject } from '../http/exchange.ts';
import { type Codec, decodeTime, encodeTime, listOf, malformed, objectOf, parseFieldPath } from './codec.ts';
import { MOST_LIST_CHANGES, MOST_WRITES } from './limits.ts';
import type { CommitResult, Precondition, Transform, Write } from './model.ts';

export function decodeWrites(codec: Codec, json: unknown): Write[] {
  const list = listOf(json);
  if (list.length > MOST_WRITES) {
    throw new Refusal('INVALID_ARGUMENT', `A commit takes at most ${MOST_WRITES} writes.`);
  }
  const writes = list.map((write) => decodeWrite(codec, objectOf(write)));
  if (writes.reduce((sum, write) => sum + listChangesOf(write), 0) > MOST_LIST_CHANGES) {
    throw new Refusal('INVALID_ARGUMENT', `A commit adds and removes at most ${MOST_LIST_CHANGES} values of lists.`);
  }
  return writes;
}

function listChangesOf(write: Write): number {
  const transforms = (write.kind === 'set' && write.transforms) || [];
  return transforms.reduce((sum, transform) => sum + ('values' in transform ? transform.values.length : 0), 0);
}

function decodeWrite(codec: Codec, json: JsonObject): Write {
  const precondition = decodePrecondition(json.currentDocument);
  if (json.delete !== undefined) return { kind: 'delete', path: codec.documentPathOf(json.delete), precondition };
  if (json.verify !== undefined) {
    if (!precondition) throw malformed('verification');
    return { kind: 'verify', path: codec.documentPathOf(json.verify), precondition };
  }
  const document = objectOf(json.update);
  return {
    kind: 'set',
    path: codec.documentPathOf(document.name),
    fields: codec.decodeFields(document.fields),
    mask: isObject(json.updateMask) ? listOf(json.updateMask.fieldPaths).map(parseFieldPath) : undefined,
    transforms: listOf(json.updateTransforms).map((transform) => decodeTransform(codec, objectOf(transform))),
    precondition,
  };
}

function decodePrecondition(json: unknown): Precondition | undefined {
  const { exists, updateTime } = objectOf(json);
  if (updateTime !== undefined) return { updateTime: decodeTime(updateTime) };
  return typeof exists === 'boolean' ? { exists } : undefined;
}

function decodeTransform(codec: Codec, json: JsonObject): Transform {
  const field = parseFieldPath(json.fieldPath);
  if (json.setToServerValue === 'REQUEST_TIME') return { field, kind: 'serverTime' };
  if (isObject(json.appendMissingElements)) {
    return { field, kind: 'union', values: codec.decodeValues(json.appendMissingElements.values) };
  }
  if (isObject(json.removeAllFromArray)) {
    return { field, kind: 'remove', values: codec.decodeValues(json.removeAllFromArray.values) };
  }
  for (const kind of ['increment', 'maximum', 'minimum'] as const) {
    const by = json[kind] === undefined ? undefined : codec.decodeValue(json[kind]);
    if (typeof by === 'number') return { field, kind, by };
  }
  throw malformed('transform');
}

export function encodeCommit(codec: Codec, writes: readonly Write[], result: CommitResult): JsonObject {
  const commitTime = encodeTime(result.time);
  const written = new Map(result.changes.map((change) => [change.path, change.after]));
  return {
    commitTime,
    writeResults: writes.map((write, index) => {
      const after = written.get(write.path);
      return {
        // Of a deleted record the client takes the commit's time.
        ...(after ? { updateTime: encodeTime(after.updateTime) } : {}),
        transformResults: result.transformResults[index]?.map((value) => codec.encodeValue(value)) ?? [],
      };
    }),
  };
}
