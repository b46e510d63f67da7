import type { Fields, Value } from '../firestore/model.ts';
import type { FieldName } from '../serverRecords.ts';
import { hasBlocked } from './blockedUsers.ts';
import { participantsOf } from './people.ts';
import { type Edit, isServerTime, type Look, type Rule, touchesOnly } from './rule.ts';
import { ownPath } from './users.ts';

const LONGEST_TEXT = 4000;

/** Holds for a conversation and for the messages below it. */
export const participant: Rule<Look> = (look) => peopleInChat(look).includes(look.viewer.uid);

/** A block in either direction stops new messages, and so does a deleted account. The conversation can still be read. */
const maySend: Rule<Look> = (look) => {
  const { viewer } = look;
  const isBlocked = (uid: string) => viewer.isBlockedBy(uid) || hasBlocked(viewer, viewer.uid, uid);
  return participant(look) && chatOf(look).closed !== true && !peopleInChat(look).some(isBlocked);
};

export const newMessage: Rule<Edit> = (edit) =>
  maySend(edit) && isMessage(edit, ['senderId']) && edit.after.senderId === edit.viewer.uid;

export const lastMessage: Rule<Edit> = (edit) =>
  maySend(edit) &&
  touchesOnly(edit, ['lastMessage', 'lastMessageAt', 'updatedAt', 'lastSenderId']) &&
  edit.after.lastSenderId === edit.viewer.uid &&
  isMessageText(edit.after.lastMessage) &&
  isServerTime(edit, 'lastMessageAt') &&
  isServerTime(edit, 'updatedAt');

/** `chatsupport/{uid}`: a user's single conversation with support. */
export const ownSupportChat: Rule<Look> = (look) => look.viewer.staff || ownPath(look);

export const newSupportChat: Rule<Edit> = (edit) =>
  ownPath(edit) &&
  touchesOnly(edit, ['userId', 'userEmail', 'isSupportChat', 'status', 'createdAt', 'updated', 'lastMessage']) &&
  edit.after.userId === edit.viewer.uid &&
  isServerTime(edit, 'updated') &&
  (edit.after.status ?? 'open') === 'open';

export const lastSupportMessage: Rule<Edit> = (edit) =>
  ownPath(edit) &&
  touchesOnly(edit, ['userId', 'lastMessage', 'updated']) &&
  edit.after.userId === edit.viewer.uid &&
  isServerTime(edit, 'updated');

export const newSupportMessage: Rule<Edit> = (edit) =>
  ownPath(edit) && isMessage(edit, ['sender', 'isBot']) && edit.after.sender === 'user' && !edit.after.isBot;

function chatOf({ viewer, path }: Look): Fields {
  return viewer.get(path.split('/', 2).join('/'))?.fields ?? {};
}

function peopleInChat(look: Look): string[] {
  return participantsOf(chatOf(look));
}

function isMessage(edit: Edit, senderFields: readonly FieldName[]): boolean {
  return (
    touchesOnly(edit, ['text', 'createdAt', ...senderFields]) &&
    isMessageText(edit.after.text) &&
    isServerTime(edit, 'createdAt')
  );
}

function isMessageText(text: Value | undefined): boolean {
  return typeof text === 'string' && text !== '' && text.length <= LONGEST_TEXT;
}
