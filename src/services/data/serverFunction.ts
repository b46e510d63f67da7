import { newUuid } from '@/platform/device/uuid';
import { type Fields, fieldsOf } from '@/records/fields';
import { callFunction } from '@/shell/backend/callFunction';
import { auth } from '@/shell/backend/firebase';
import { withDeadline } from './deadline';

interface Settings {
  timeoutMs: number;
  /** The message of the failure when nobody is signed in. */
  signedOut?: string;
  /** The message of the failure when another user is signed in by the time of the answer. */
  userChanged?: string;
}

export interface ServerFunction {
  (payload: object): Promise<Fields>;
  <Answer>(payload: object, read: (answer: Fields) => Answer): Promise<Answer>;
}

/** The SDK's own time-out starts only once it has a token, which may itself never come. */
const TOKEN_WAIT_MS = 5000;

/**
 * Declares a function of the server. A call needs a signed-in user, always ends, and fails when the user has changed
 * meanwhile. Its answer is a map of unknown values: read it with the readers of `records/fields`.
 *
 *     const groupAction = serverFunction('groupAction', { timeoutMs: 25_000 });
 *     const group = await groupAction({ action: 'get', id }, groupOf);
 */
export function serverFunction(name: string, settings: Settings): ServerFunction {
  const { timeoutMs, signedOut = 'unauthenticated', userChanged = 'session-changed' } = settings;
  return async (payload: object, read: (answer: Fields) => unknown = (answer) => answer) => {
    const uid = auth.currentUser?.uid;
    if (!uid) throw new Error(signedOut);
    const call = callFunction(name, payload, timeoutMs);
    const answer = await withDeadline(call, timeoutMs + TOKEN_WAIT_MS, 'deadline-exceeded');
    if (auth.currentUser?.uid !== uid) throw new Error(userChanged);
    return read(fieldsOf(answer)) as Fields;
  };
}

/**
 * Adds a `requestId` to what is sent. It stays the same while the same payload is tried again after a failure, so the
 * server acts once even when its first answer was lost. After a failure that `isFinal` the next try gets a new one.
 */
export function withRequestId<Payload extends object, Answer>(
  send: (payload: Payload & { requestId: string }) => Promise<Answer>,
  isFinal: (error: unknown) => boolean = () => false,
): (payload: Payload) => Promise<Answer> {
  const unanswered = new Map<string, string>();
  return async (payload) => {
    const key = JSON.stringify([auth.currentUser?.uid, payload]);
    const requestId = unanswered.get(key) ?? newUuid();
    unanswered.set(key, requestId);
    try {
      const answer = await send({ ...payload, requestId });
      unanswered.delete(key);
      return answer;
    } catch (error) {
      if (isFinal(error)) unanswered.delete(key);
      throw error;
    }
  };
}

/**
 * Whether a call failed because the connection did. The SDK then names the cause, or its time has run out; what the server
 * refuses has no cause and words of its own.
 */
export function isUnreached(error: unknown): boolean {
  return error instanceof Error && (error.cause !== undefined || error.message === 'deadline-exceeded');
}
