import { deleteApp, initializeApp } from 'firebase/app';
import { type Auth, initializeAuth, inMemoryPersistence } from 'firebase/auth';
import { connectToLocalAuth, firebaseApp } from '@/shell/backend/firebase';

let sessions = 0;

/** Does some work on a second app, whose session lives in memory and ends with the work. */
export async function withSecondSession<T>(work: (handle: Auth) => Promise<T>): Promise<T> {
  sessions += 1;
  const app = initializeApp(firebaseApp.options, `korvex-second-${Date.now()}-${sessions}`);
  let handle: Auth | undefined;
  try {
    handle = initializeAuth(app, { persistence: inMemoryPersistence });
    connectToLocalAuth(handle);
    return await work(handle);
  } finally {
    await handle?.signOut().catch(() => undefined);
    await deleteApp(app).catch(() => undefined);
  }
}
