import { ownerOf } from '../../src/records/author.ts';
import type { Description } from '../../src/records/description.ts';
import { firstFilled, textsOf } from '../../src/records/fields.ts';
import { POST } from '../../src/records/post.ts';
import { NAMES } from '../../src/records/readers.ts';
import { normalizeSearchText, searchWords } from '../../src/records/searchText.ts';
import { VIDEO } from '../../src/records/video.ts';
import { SHOWN_TEXTS, SHOWN_WORDS } from '../access/fieldRoles.ts';
import { userRecord } from '../access/people.ts';
import { merge } from '../firestore/commonWrites.ts';
import type { Fields, Reader, StoredDocument, Value, Write } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { sameValue } from '../firestore/values.ts';
import type { FieldName } from '../serverRecords.ts';
import { pollTexts } from './reviewedParts.ts';

/** By these the search finds videos and posts. Authors write them, and nobody reviews them. */
const SEARCH_FIELDS = Object.keys({ ...VIDEO, ...POST }).filter((name) => name.startsWith('search')) as FieldName[];
const COMPARED: readonly FieldName[] = [...SEARCH_FIELDS, ...SHOWN_TEXTS, ...SHOWN_WORDS, 'poll'];

/**
 * The texts by which each kind of record is found, every one under all its names. Others, such as a video's artist, stand
 * on no page. The text of a post holds its title and description too.
 */
const TEXTS: ReadonlyMap<string, readonly FieldName[][]> = new Map([
  ['publicaciones', namesOf(VIDEO, 'text', 'title', 'description', 'category', 'subcategory', 'hashtags')],
  ['posts', namesOf(POST, 'text', 'location', 'hashtags')],
]);

function namesOf<Kind extends Description>(kind: Kind, ...texts: (keyof Kind & string)[]): FieldName[][] {
  return texts.map((name) => [name, ...(kind[name]?.also ?? []), ...(kind[name]?.older ?? [])] as FieldName[]);
}

/**
 * Takes out of the search fields what the record's own texts don't hold: nobody is found by somebody else's words. Posts
 * also keep their author's names, by which nobody looks for them. Returns the function that stops it.
 */
export function keepSearchFields(store: DocumentStore): () => void {
  return store.onCommit(({ changes }) => {
    const writes = changes.flatMap(({ path, before, after }): Write[] => {
      if (!after || !TEXTS.has(collectionOf(path)) || !differs(before, after)) return [];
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
  const texts = ownTexts(record);
  // Not for videos: an author could take a name that others search for, and give it back.
  const names = collectionOf(record.path) === 'posts' ? namesOfAuthor(record, reader) : [];
  const [textPhrases, namePhrases] = [texts.map(normalizeSearchText), names.map(normalizeSearchText)];
  // Long texts have thousands of words, so they are only made for a record that lists some.
  const listsWords = SEARCH_FIELDS.some((name) => textsOf(record.fields[name]).length > 0);
  // Some older records list hashtags and mentions without their sign.
  const words = new Set<Value>(
    (listsWords ? searchWords([...texts, ...names]) : []).flatMap((word) => [word, word.replace(/^[#@]/, '')]),
  );

  const corrected: Fields = {};
  for (const name of SEARCH_FIELDS) {
    const value = record.fields[name];
    const phrases = name.startsWith('searchUser') ? namePhrases : textPhrases;
    if (Array.isArray(value)) {
      const own = value.filter((word) => words.has(word));
      if (own.length < value.length) corrected[name] = own;
    } else if (typeof value === 'string' && !phrases.some((phrase) => phrase.startsWith(value))) {
      corrected[name] = '';
    }
  }
  return corrected;
}

/** Of a text's names only the first that is filled counts: pages show no other. */
function ownTexts({ path, fields }: StoredDocument): string[] {
  const texts = (TEXTS.get(collectionOf(path)) ?? []).flatMap((names) => {
    const list = names.map((name) => textsOf(fields[name])).find((words) => words.length > 0);
    return list ?? firstFilled(fields, names);
  });
  return [...texts, ...pollTexts(fields.poll)];
}

function namesOfAuthor({ fields }: StoredDocument, reader: Reader): string[] {
  const author = userRecord(reader, ownerOf(fields));
  return [firstFilled(author, NAMES.person), firstFilled(author, ['username'])];
}
