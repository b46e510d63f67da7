import { logFailure } from '@/platform/errorCode';
import { withDeadline } from '@/services/data/deadline';
import { useWorking } from '@/shell/controls/useWorking';
import { type Outgoing, sendMessage } from './sendMessage';

/** Offline a write never settles. It stays queued after this, and still arrives when the connection is back. */
const SEND_WAIT_MS = 30_000;

/** `onStored` is called once the server has the message, even if that is after a failure was shown. */
export type Send = (text: string, onStored?: () => void) => void;

/** Sends one message at a time. */
export function useSend(outgoingOf: (text: string) => Outgoing, tellFailure: () => void) {
  const { working, run } = useWorking(async (text: string, onStored?: () => void) => {
    try {
      await withDeadline(sendMessage(outgoingOf(text)).then(onStored), SEND_WAIT_MS, 'deadline-exceeded');
    } catch (error) {
      logFailure('SEND MESSAGE', error);
      tellFailure();
    }
  });
  return { isSending: working, send: run satisfies Send };
}
