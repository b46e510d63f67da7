import { isRecordId } from './recordId.ts';

/** A person is stored as "ana", "/users/ana", a reference, {id}, {uid} or {path}. Empty when it is none of these. */
export function uidOf(value: unknown): string {
  if (typeof value === 'string') return value.slice(value.lastIndexOf('/') + 1).trim();
  if (typeof value !== 'object' || value === null) return '';
  const { id, uid, path } = value as { id?: unknown; uid?: unknown; path?: unknown };
  return uidOf([id, uid, path].find((name) => typeof name === 'string'));
}

/** The first of the values that names a person. */
export function firstUid(...values: readonly unknown[]): string {
  return values.map(uidOf).find((uid) => uid !== '') ?? '';
}

/** The people in a stored list, such as `followers`, each once. */
export function uidsOf(list: unknown): string[] {
  return Array.isArray(list) ? [...new Set(list.map(uidOf))].filter(isRecordId) : [];
}
