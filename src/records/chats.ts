import type { Description, FieldsOf, RecordOf } from './description.ts';

/** A conversation of two people, in `chats`. The backend creates it when they follow each other. */
export const CHAT = {
  participants: { is: 'data', by: 'server', also: ['participantIds'] },
  lastMessage: { is: 'paragraphs', older: ['lastMessageText'] },
  lastMessageAt: { is: 'time' },
  lastSenderId: { is: 'data' },
  /** By uid. */
  unreadCount: { is: 'data', by: 'server', also: ['unread'] },
  /** One of the two has deleted the account. */
  closed: { is: 'data', by: 'server' },
  createdAt: { is: 'time', by: 'server' },
  updatedAt: { is: 'time' },
} as const satisfies Description;

export type ChatRecord = RecordOf<typeof CHAT>;

/** In a chat's `messages`. */
export const CHAT_MESSAGE = {
  text: { is: 'paragraphs' },
  senderId: { is: 'author' },
  createdAt: { is: 'time' },
} as const satisfies Description;

export type ChatMessageRecord = RecordOf<typeof CHAT_MESSAGE>;

/** A user's conversation with support, `chatsupport/{uid}`. */
export const SUPPORT_CHAT = {
  userId: { is: 'author' },
  userEmail: { is: 'data' },
  isSupportChat: { is: 'data' },
  /** "open" or "closed". */
  status: { is: 'data' },
  lastMessage: { is: 'paragraphs' },
  createdAt: { is: 'time' },
  updated: { is: 'time' },
  /** The user has asked for the team. */
  handoffRequested: { is: 'data', by: 'server' },
  caseNumber: { is: 'data', by: 'server' },
  /** The team has taken over the conversation. */
  assistantPaused: { is: 'data', by: 'server' },
  /** Since when the user waits for the team's answer. Null if they don't. */
  waitsSince: { is: 'time', by: 'server' },
} as const satisfies Description;

/** In the support chat's `messages`. */
export const SUPPORT_MESSAGE = {
  text: { is: 'paragraphs' },
  /** "user", "bot" for the assistant, anything else for the team. */
  sender: { is: 'data' },
  isBot: { is: 'data' },
  /** Buttons below the message, each with `id` and `label`. */
  actions: { is: 'data', by: 'server' },
  createdAt: { is: 'time' },
} as const satisfies Description;

export type SupportMessageRecord = RecordOf<typeof SUPPORT_MESSAGE>;

/** A message of either kind of chat. */
export type MessageFields = FieldsOf<typeof CHAT_MESSAGE> & FieldsOf<typeof SUPPORT_MESSAGE>;
export type MessageRecord = ChatMessageRecord & SupportMessageRecord;
