import { SUPPORT_PROMPTS } from '../../../src/records/supportPrompts.ts';
import { merge, newRecord } from '../../firestore/commonWrites.ts';
import { type Fields, type StoredDocument, Timestamp, type Write } from '../../firestore/model.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import { createdAt } from '../../functions/newestPage.ts';
import { answerTo } from './assistantAnswers.ts';
import { messageNotice } from './messageNotices.ts';

/** Holds the number of the newest case. */
const CASE_COUNTER = 'serverMessages/cases';
const FIRST_CASE = 1001;

/** Creates the user's support conversation if there is none yet. */
export function ensureSupportChat(store: DocumentStore, uid: string, userEmail: string): Write[] {
  const path = `chatsupport/${uid}`;
  if (store.get(path)) return [];
  const now = Timestamp.now();
  return [merge(path, { userId: uid, userEmail, isSupportChat: true, status: 'open', createdAt: now, updated: now })];
}

/** A message to the user, with its notice. Any `sender` but "user" and "bot" shows as the support team. */
export function supportAnswer(store: DocumentStore, uid: string, answer: Fields & { text: string; sender: string }) {
  return [
    newRecord(`chatsupport/${uid}/messages`, { ...answer, isBot: answer.sender === 'bot' }),
    ...messageNotice(store, uid, uid, { support: true }),
  ];
}

/** A message of the user reopens the conversation, may ask for the team, and is answered by the assistant. */
export function afterSupportMessage(store: DocumentStore, uid: string, message: Fields): Write[] {
  const path = `chatsupport/${uid}`;
  const chat = store.get(path)?.fields;
  if (!chat || message.sender !== 'user') return [];
  const reopen = chat.status === 'closed' ? [merge(path, { status: 'open' })] : [];
  // Whoever writes again keeps their place.
  const waitForTeam = [...reopen, merge(path, { waitsSince: chat.waitsSince ?? message.createdAt ?? null })];
  // Whoever is locked out can't use the assistant's buttons.
  if (message.viaAccountHelp === true) return waitForTeam;

  const answer = () => supportAnswer(store, uid, { ...answerTo(message.text), sender: 'bot' });
  // A case that the team has answered ends with the next question to the assistant.
  const wait = chat.waitsSince ? { waitsSince: chat.waitsSince } : { waitsSince: null, handoffRequested: false };
  const byAssistant = () => [...reopen, merge(path, wait), ...answer()];
  switch (message.text) {
    case SUPPORT_PROMPTS.handoff: {
      const newCase = chat.handoffRequested === true ? [] : openCase(store, path);
      return [...waitForTeam, ...newCase, merge(path, { assistantPaused: true }), ...answer()];
    }
    // A case that waits stays with the team while the assistant helps with something else.
    case SUPPORT_PROMPTS.new_issue:
      return [merge(path, { assistantPaused: false }), ...byAssistant()];
    default:
      return chat.assistantPaused === true ? waitForTeam : byAssistant();
  }
}

function openCase(store: DocumentStore, path: string): Write[] {
  const newest = store.get(CASE_COUNTER)?.fields.caseNumber;
  const caseNumber = typeof newest === 'number' ? newest + 1 : FIRST_CASE;
  return [merge(CASE_COUNTER, { caseNumber }), merge(path, { handoffRequested: true, caseNumber })];
}

/** Since when the user waits for the team, if they do. */
export function waitOf(store: DocumentStore, { path, fields }: StoredDocument): Timestamp | null {
  const { status, waitsSince, handoffRequested } = fields;
  if (status === 'closed') return null;
  if (waitsSince !== undefined) return waitsSince instanceof Timestamp ? waitsSince : null;
  // Conversations of an earlier version tell it only by their last message.
  const [newest] = newestMessages(store, path, 1);
  const sender = newest?.fields.sender;
  const waits = sender === 'user' || (sender === 'bot' && handoffRequested === true);
  return newest && waits ? createdAt(newest) : null;
}

/** Looked up once: the list of the review centre asks it of every conversation. */
export function storedWait(store: DocumentStore, chat: StoredDocument): Write[] {
  return chat.fields.waitsSince === undefined ? [merge(chat.path, { waitsSince: waitOf(store, chat) })] : [];
}

export function newestMessages(store: DocumentStore, chat: string, limit: number): StoredDocument[] {
  return store.find({ collection: `${chat}/messages`, orderBy: [{ field: ['createdAt'], direction: 'desc' }], limit });
}

/** Closing a conversation ends its case, and the assistant answers again. */
export function endClosedCase({
  path,
  fields: { status, handoffRequested, assistantPaused, waitsSince },
}: StoredDocument): Write[] {
  if (status !== 'closed' || !(handoffRequested || assistantPaused || waitsSince)) return [];
  return [merge(path, { handoffRequested: false, assistantPaused: false, waitsSince: null })];
}
