import { Refusal } from '../errors.ts';

const LONGEST_NAME = 1500;

/** The collection a document lies in: "users/ana/savedVideos" for "users/ana/savedVideos/v1". */
export function collectionOf(documentPath: string): string {
  return documentPath.slice(0, documentPath.lastIndexOf('/'));
}

/** "v1" for "users/ana/savedVideos/v1". */
export function idOf(path: string): string {
  return path.slice(path.lastIndexOf('/') + 1);
}

/** The names of a record's collections: "users/savedVideos" for "users/ana/savedVideos/v1". */
export function kindOf(documentPath: string): string {
  return documentPath
    .split('/')
    .filter((_, index) => index % 2 === 0)
    .join('/');
}

/** A stored text that should be the path of a document. Undefined if it is none: looking it up would throw. */
export function asDocumentPath(value: unknown): string | undefined {
  return typeof value === 'string' && isDocumentPath(value) ? value : undefined;
}

export function checkDocumentPath(path: string): void {
  if (!isDocumentPath(path)) {
    throw new Refusal('INVALID_ARGUMENT', `"${path}" is not the path of a document.`);
  }
}

export function checkCollectionPath(path: string): void {
  if (!isPath(path) || path.split('/').length % 2 !== 1) {
    throw new Refusal('INVALID_ARGUMENT', `"${path}" is not the path of a collection.`);
  }
}

/** Names between double underscores belong to the service; that also keeps "__proto__" out of every record. */
export function isReserved(name: string): boolean {
  return name.startsWith('__') && name.endsWith('__') && name.length >= 4;
}

function isDocumentPath(path: string): boolean {
  return isPath(path) && path.split('/').length % 2 === 0;
}

function isPath(path: string): boolean {
  return path.isWellFormed() && path.split('/').every(isId);
}

function isId(id: string): boolean {
  return id !== '' && id !== '.' && id !== '..' && !isReserved(id) && Buffer.byteLength(id) <= LONGEST_NAME;
}
