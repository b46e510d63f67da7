import { validEmail } from '../auth/emailAddress.ts';
import { merge, serverTime } from '../firestore/commonWrites.ts';
import { Timestamp } from '../firestore/model.ts';
import { idOf } from '../firestore/paths.ts';
import type { JsonObject } from '../http/exchange.ts';
import { choice, invalid, text } from '../http/fields.ts';
import type { Project } from '../project.ts';
import { ensureSupportChat } from '../workers/messages/supportChat.ts';
import type { OpenCallable } from './callable.ts';
import { sessionAccount, solveChallenge, startChallenge } from './helpAccess.ts';

const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;
const TOKEN = /^[\da-f]{64}$/;

/** The way to the support team for people who can't sign in: their messages join their support conversation. */
export const accountHelp: OpenCallable = {
  name: 'accountHelp',
  open: true,
  secrets: ['code', 'sessionToken'],
  run(project, data) {
    switch (choice(data, 'op', ['start', 'verify', 'message', 'read'])) {
      case 'start':
        return { challengeId: startChallenge(project, validEmail(text(data, 'email', { max: 300 }))) };
      case 'verify': {
        const id = text(data, 'challengeId', /^[\da-f]{32}$/);
        return { sessionToken: solveChallenge(project, id, text(data, 'code', { max: 20 })) };
      }
      case 'message':
        return addMessage(project, data);
      case 'read':
        return { messages: newestMessages(project, data) };
    }
  },
};

function addMessage(project: Project, data: JsonObject): null {
  const { uid, email } = sessionAccount(project, text(data, 'sessionToken', TOKEN));
  const message = text(data, 'text', { max: 4000 }).trim();
  if (!message) throw invalid('text');
  const conversation = `chatsupport/${uid}`;
  const path = `${conversation}/messages/${text(data, 'requestId', UUID).toLowerCase()}`;
  // A repeated request: its first answer was lost.
  if (project.store.get(path)) return null;

  const fields = { text: message, sender: 'user', isBot: false, viaAccountHelp: true };
  project.store.commit([
    ...ensureSupportChat(project.store, uid, email),
    { kind: 'set', path, fields, transforms: [serverTime('createdAt')] },
    merge(conversation, { userId: uid, lastMessage: message, updated: Timestamp.now() }),
  ]);
  return null;
}

function newestMessages(project: Project, data: JsonObject): object[] {
  const { uid } = sessionAccount(project, text(data, 'sessionToken', TOKEN));
  const messages = project.store.find({
    collection: `chatsupport/${uid}/messages`,
    orderBy: [{ field: ['createdAt'], direction: 'desc' }],
    limit: 100,
  });
  return messages.reverse().map(({ path, fields }) => ({
    id: idOf(path),
    sender: fields.sender ?? '',
    text: fields.text ?? '',
  }));
}
