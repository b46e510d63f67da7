import { ownerOf } from '../../src/records/author.ts';
import { textOf } from '../../src/records/fields.ts';
import { POST } from '../../src/records/post.ts';
import { NAMES } from '../../src/records/readers.ts';
import { normalizeSearchText } from '../../src/records/searchText.ts';
import { VIDEO } from '../../src/records/video.ts';
import { SHOWN_TEXTS, SHOWN_WORDS } from '../access/fieldRoles.ts';
import { merge } from '../firestore/commonWrites.ts';
import type { Fields, Reader, StoredDocument, Value, Write } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { sameValue } from '../firestore/values.ts';
import type { FieldName } from '../serverRecords.ts';
import { wholeText } from './reviewedParts.ts';

/** By these the search finds videos and posts. Authors write them, and nobody reviews them. */
const SEARCH_FIELDS = Object.keys({ ...VIDEO, ...POST }).filter((name) => name.startsWith('search')) as FieldName[];
const COMPARED: readonly FieldName[] = [...SEARCH_FIELDS, ...SHOWN_TEXTS, ...SHOWN_WORDS, 'poll'];

/**
 * Takes out of the search fields what neither the record's own texts nor its author's names hold: nobody is found by
 * somebody else's words. Returns the function that stops it.
 */
export function keepSearchFields(store: DocumentStore): () => void {
  return store.onCommit(({ changes }) => {
    const writes = changes.flatMap(({ path, before, after }): Write[] => {
      if (!after || !['publicaciones', 'posts'].includes(collectionOf(path)) || !differs(before, after)) return [];
      const corrected = withoutForeignWords(after, store);
      return Object.keys(corrected).length > 0 ? [merge(path, corrected)] : [];
    });
    if (writes.length > 0) store.commit(writes);
  });
}

/** Most changes are views and likes. */
function differs(before: StoredDocument | undefined, after: StoredDocument): boolean {
  return COMPARED.some((name) => !sameValue(before?.fields[name] ?? null, after.fields[name] ?? null));
}

/** The search fields that have to change, as they should be. */
function withoutForeignWords(record: StoredDocument, reader: Reader): Fields {
  const author = reader.get(`users/${ownerOf(record.fields)}`)?.fields;
  const names = NAMES.person.map((name) => textOf(author?.[name]));
  const own = normalizeSearchText([wholeText(record), ...names].join('\n'));
  const isOwn = (value: Value) => own.includes(normalizeSearchText(value));

  const corrected: Fields = {};
  for (const name of SEARCH_FIELDS) {
    const value = record.fields[name] ?? null;
    if (Array.isArray(value) && !value.every(isOwn)) corrected[name] = value.filter(isOwn);
    if (!isOwn(value)) corrected[name] = '';
  }
  return corrected;
}
