import { ownerOf } from '../../src/records/author.ts';
import { uidOf } from '../../src/records/uids.ts';
import { pageOf } from '../access/notices.ts';
import type { StoredDocument } from '../firestore/model.ts';
import { kindOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import type { FieldName } from '../serverRecords.ts';
import { linkOf } from './links.ts';

/** The record `{collection}/{uid}` goes, with all that lies under it. */
const NAMED_BY_UID = [
  'users',
  'chatsupport',
  'serverReferrals',
  'serverWelcomeMails',
  'serverFormerStaff',
  'serverBans',
];

/** These go with their author, as do all comments, replies and marks. */
const AUTHORED = [
  'publicaciones',
  'videos',
  'posts',
  'stories',
  'playlists',
  'promotions',
  'profileMediaRequests',
  'serverHelpSessions',
];

/** These go with either of their two users. */
const BETWEEN_TWO = ['follows', 'notifications', 'notificaciones'];
const USER_FIELDS: readonly FieldName[] = [
  'followerId',
  'followingId',
  'recipientId',
  'senderId',
  'receiverRef',
  'senderRef',
];

/** By path: the user's own records, and those of others that hang on them, such as the comments on the user's posts. */
export function removedRecords(store: DocumentStore, uid: string): ReadonlyMap<string, StoredDocument> {
  return withDependents(store, (document) => belongsTo(uid, document));
}

/** By path: the chosen records, and all that hang on them. */
export function withDependents(
  store: DocumentStore,
  isChosen: (document: StoredDocument) => boolean,
): ReadonlyMap<string, StoredDocument> {
  const documents = [...store.all()];
  const hangingOn = Map.groupBy(documents, (document) => linkOf(document)?.path ?? pageOfNotice(document));
  const removed = new Map<string, StoredDocument>();
  const remove = (document: StoredDocument) => {
    if (removed.has(document.path)) return;
    removed.set(document.path, document);
    hangingOn.get(document.path)?.forEach(remove);
  };
  documents.filter(isChosen).forEach(remove);
  return removed;
}

function belongsTo(uid: string, document: StoredDocument): boolean {
  const { path, fields } = document;
  const [collection = '', id] = path.split('/');
  if (NAMED_BY_UID.includes(collection)) return id === uid;
  if (BETWEEN_TWO.includes(collection)) return USER_FIELDS.some((name) => uidOf(fields[name]) === uid);
  return ownerOf(fields) === uid && (AUTHORED.includes(kindOf(path)) || linkOf(document) !== undefined);
}

function pageOfNotice({ path, fields }: StoredDocument): string | undefined {
  return kindOf(path) === 'notifications' ? pageOf(fields) : undefined;
}
