import type { Reader } from '../firestore/model.ts';
import type { DocumentStore } from '../firestore/store.ts';

/**
 * What was approved once and then changed: its next approval tells nobody about it again. Clients
 * write the records themselves, so this is kept beside them.
 */
export function markReopened(store: DocumentStore, path: string): void {
  store.commit([{ kind: 'set', path: markOf(path), fields: {} }]);
}

export function forgetReopened(store: DocumentStore, path: string): void {
  const mark = markOf(path);
  if (store.get(mark)) store.commit([{ kind: 'delete', path: mark }]);
}

export function wasApprovedBefore(reader: Reader, path: string): boolean {
  return reader.get(markOf(path)) !== undefined;
}

function markOf(path: string): string {
  return `serverReopened/${path.replaceAll('/', '~')}`;
}
