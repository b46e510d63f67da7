import { QueryClient } from '@tanstack/react-query';
import { logFailure } from '@/platform/errorCode';
import { auth } from '@/shell/backend/firebase';
import { announceReconnection, onReconnection } from '@/state/reconnection';
import { onUserChange, useUid } from '../session';
import { withDeadline } from './deadline';

/** What `useLoad`, `useListLoad` and `usePagedLoad` have in common. */
export const queryClient = new QueryClient({
  defaultOptions: {
    // Offline a load has to fail, not to pause. Records hold SDK objects, which must not be copied.
    queries: { retry: false, networkMode: 'always', structuralSharing: false },
  },
});
// Every key ends with its user. Screens may have started the next user's loads already.
onUserChange(() =>
  queryClient.removeQueries({ predicate: ({ queryKey }) => queryKey.at(-1) !== auth.currentUser?.uid }),
);
onReconnection(() =>
  queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && state.data === undefined,
  }),
);

/** The user's own retry. Once it succeeds the server is back, so whatever else has failed is read again too. */
export async function retryLoad(refetch: () => Promise<{ isSuccess: boolean }>): Promise<void> {
  if ((await refetch()).isSuccess) announceReconnection();
}

/** Names a load, such as `['followers', uid]`. A new key starts a new load, and the answer to the old one is dropped. */
export type LoadKey = readonly [name: string, ...parameters: unknown[]];

export interface LoadOptions {
  /** False leaves the load in its loading state, for as long as something that it needs isn't known. */
  enabled?: boolean;
  /** The load fails after this long. */
  timeoutMs?: number;
  /** For this long an answer is shown again, without asking, by a screen that opens later. By default not at all. */
  keepMs?: number;
  /** The last answer is kept for as long as the user stays signed in, and shows at once while it is read again. */
  remembers?: boolean;
  /** The tag of the log line of a failure. By default the key's name. */
  log?: string;
  /** The same for a further page, where it differs. */
  logMore?: string;
}

const TIMEOUT_MS = 25_000;

export function useQuerySettings(
  key: LoadKey,
  { enabled = true, timeoutMs = TIMEOUT_MS, keepMs = 0, remembers, log }: LoadOptions,
) {
  // After a reload the page is there before the session is.
  const uid = useUid();
  const bounded = <T>(reading: Promise<T>, tag = log): Promise<T> =>
    withDeadline(reading, timeoutMs, 'deadline-exceeded').catch((error: unknown) => {
      logFailure(tag ?? key[0].toUpperCase(), error);
      throw error;
    });
  const gcTime = remembers ? Number.POSITIVE_INFINITY : keepMs;
  const settings = { queryKey: [...key, uid], enabled: enabled && uid !== null, staleTime: keepMs, gcTime };
  return { settings, bounded };
}

/**
 * Reads anew, quietly, every load whose key begins like this. For after a write that changes what they show. The promise
 * settles with the last answer, and never rejects.
 */
export function reloadLoads(...keyStart: LoadKey): Promise<void> {
  return queryClient.invalidateQueries({ queryKey: keyStart });
}
