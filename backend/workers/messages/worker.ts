import { isRecordId } from '../../../src/records/recordId.ts';
import { safetyListsOf } from '../../access/blockedUsers.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { type Change, type StoredDocument, Timestamp, type Write } from '../../firestore/model.ts';
import { collectionOf, idOf } from '../../firestore/paths.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import { compareValues, sameValue } from '../../firestore/values.ts';
import type { FieldName } from '../../serverRecords.ts';
import { afterDirectMessage, missingChats } from './directChats.ts';
import { joinNotices, recountUnread } from './messageNotices.ts';
import { afterSupportMessage, endClosedCase, storedWait } from './supportChat.ts';

/** Holds the time of the last message that was dealt with, written in one commit with what that message caused. */
const PROGRESS = 'serverMessages/progress';
const MESSAGE_PATH = /^(chats|chatsupport)\/[^/]+\/messages\//;

/**
 * Creates direct chats, tells of messages, counts the unread ones and lets the support assistant answer. It follows
 * the commits; at the start it first catches up on what a crash left undone.
 */
export class MessageWorker {
  readonly #store: DocumentStore;
  #stopFollowing = () => {};

  constructor(store: DocumentStore) {
    this.#store = store;
  }

  start(): void {
    const store = this.#store;
    for (const chat of store.find({ collection: 'chatsupport' })) this.#commit(endClosedCase(chat));
    for (const message of this.#missedMessages()) this.#deliver(message);
    this.#commit(store.find({ collection: 'chatsupport' }).flatMap((chat) => storedWait(store, chat)));
    for (const { path } of store.find({ collection: 'users' })) this.#commit(missingChats(store, idOf(path)));
    this.#commit(joinNotices(store));
    for (const chat of store.find({ collection: 'chats' })) this.#commit(recountUnread(store, chat));
    this.#stopFollowing = store.onCommit(({ changes }) => this.#follow(changes));
  }

  stop(): void {
    this.#stopFollowing();
  }

  #follow(changes: readonly Change[]): void {
    const store = this.#store;
    for (const { path, before, after } of changes) {
      if (after && collectionOf(path) === 'chatsupport') this.#commit(endClosedCase(after));
      if (after && !before && isSentMessage(after)) this.#deliver(after);
    }
    for (const uid of new Set(changes.flatMap(whoseFriendsChange))) this.#commit(missingChats(store, uid));
    for (const chatId of new Set(changes.flatMap(chatOfNotice))) {
      const chat = store.get(`chats/${chatId}`);
      if (chat) this.#commit(recountUnread(store, chat));
    }
  }

  #deliver({ path, fields, createTime }: StoredDocument): void {
    const [collection, id = ''] = path.split('/');
    const effectsOf = collection === 'chats' ? afterDirectMessage : afterSupportMessage;
    this.#commit([...effectsOf(this.#store, id, fields), merge(PROGRESS, { until: createTime })]);
  }

  #missedMessages(): StoredDocument[] {
    const until = this.#store.get(PROGRESS)?.fields.until ?? new Timestamp(0);
    return [...this.#store.all()]
      .filter((document) => isSentMessage(document) && compareValues(document.createTime, until) > 0)
      .sort((a, b) => compareValues(a.createTime, b.createTime));
  }

  #commit(writes: readonly Write[]): void {
    if (writes.length > 0) this.#store.commit(writes);
  }
}

/** A message that somebody sent bears the time of its own commit. The demo's are dated back, and cause nothing. */
function isSentMessage({ path, fields, createTime }: StoredDocument): boolean {
  return MESSAGE_PATH.test(path) && createTime.equals(fields.createdAt);
}

/** The user whose follows or blocks the change touches. */
function whoseFriendsChange({ path, before, after }: Change): string[] {
  const uid = path.split('/')[1] ?? '';
  if (path === safetyListsOf(uid)) return [uid];
  const differs = (list: FieldName) => !sameValue(before?.fields[list] ?? null, after?.fields[list] ?? null);
  return path === `users/${uid}` && (['following', 'followers'] as const).some(differs) ? [uid] : [];
}

/** The chat whose message notice the change writes, marks or deletes. */
function chatOfNotice({ path, before, after }: Change): string[] {
  const chatId = (after ?? before)?.fields.chatId;
  return collectionOf(path) === 'notifications' && isRecordId(chatId) ? [chatId] : [];
}
