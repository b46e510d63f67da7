import type { DocumentReference } from 'firebase/firestore';
import { withDeadline } from './deadline';
import type { Stored } from './readRecord';
import { isRefused } from './refused';

const TIMEOUT_MS = 5000;
const PAUSE_MS = 1000;

/**
 * The record as it is stored now, or undefined when there is none. Not by the full SDK: it answers nothing at all while
 * a transaction waits for the answer to its writes.
 */
export async function readOnServer<Fields>(
  { path }: DocumentReference<Fields>,
  { timeoutMs = TIMEOUT_MS } = {},
): Promise<Stored<Fields> | undefined> {
  const endsAt = Date.now() + timeoutMs;
  for (;;) {
    try {
      return await withDeadline(readPlainly<Fields>(path), endsAt - Date.now(), 'deadline-exceeded');
    } catch (error) {
      // Whoever has lost an answer may be without a connection for a moment.
      if (isRefused(error) || Date.now() + PAUSE_MS > endsAt) throw error;
    }
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
  }
}

async function readPlainly<Fields>(path: string): Promise<Stored<Fields> | undefined> {
  const [{ doc, getDoc }, { liteDb }] = await Promise.all([
    import('firebase/firestore/lite'),
    import('@/shell/backend/liteFirestore'),
  ]);
  const snapshot = await getDoc(doc(liteDb, path));
  return snapshot.exists() ? { ...(snapshot.data() as Fields), id: snapshot.id } : undefined;
}
