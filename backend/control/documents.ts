import { merge } from '../firestore/commonWrites.ts';
import type { Write } from '../firestore/model.ts';
import { idOf } from '../firestore/paths.ts';
import type { JsonObject } from '../http/exchange.ts';
import type { Project } from '../project.ts';
import { fromPlain, toPlain } from './plainJson.ts';

/** One document, or all of a collection, as the path says. */
export function showDocuments({ store }: Project, path: string): object {
  if (path.split('/').length % 2 === 0) {
    const document = store.get(path);
    return { exists: document !== undefined, data: toPlain(document?.fields ?? null) };
  }
  const documents = store.find({ collection: path });
  return { documents: documents.map((document) => ({ id: idOf(document.path), data: toPlain(document.fields) })) };
}

/** Everything there is, also what the server alone reads. */
export function showAllDocuments({ store }: Project): object {
  return { documents: Array.from(store.all(), ({ path, fields }) => ({ path, data: toPlain(fields) })) };
}

export function replaceDocument(project: Project, path: string, fields: JsonObject): void {
  write(project, { kind: 'set', path, fields: fromPlain(fields) });
}

export function changeDocument(project: Project, path: string, fields: JsonObject): void {
  write(project, merge(path, fromPlain(fields)));
}

export function deleteDocument(project: Project, path: string): void {
  write(project, { kind: 'delete', path });
}

/** Tests want a record as they wrote it: the workers leave it alone. */
function write({ store, quiet }: Project, change: Write): void {
  quiet.during(() => store.commit([change]));
}
