import { deleteApp, getApps } from 'firebase/app';
import type { User } from 'firebase/auth';
import { afterAll, expect } from 'vitest';
import { setAll } from '../../backend/firestore/commonWrites';
import type { Fields } from '../../backend/firestore/model';
import { eventually } from '../../backend/testing/eventually';
import { TestBackend } from '../../backend/testing/testBackend';

/**
 * Runs what is tested against a whole local backend in memory, with the app's own handles and the
 * real SDK:
 *
 *     import { backend, enter, put, stored } from '@/testing/localBackend';
 *     import { togglePostLike } from '@/services/posts/postActions';
 *
 *     put({ 'posts/p1': { likes: 0, userRef: new Reference('users/bo') } });
 *     await enter('ana');
 *     await togglePostLike('p1');
 *     expect(stored('posts/p1')).toMatchObject({ likes: 1 });
 *
 * `enter` signs the app itself in. Somebody else beside it, with a client of his own: `backend.signIn('bo')`.
 * Failures and delays: `backend.project.faults.order('functions/safetyAction', { status: 'UNAVAILABLE' })`.
 * What was sent to a callable: `backend.project.calls.named('safetyAction')`.
 * What is kept on the device needs a page (`// @vitest-environment happy-dom`) or a mock of `@/platform/device/keyValueStore`.
 *
 * The backend has to run before the app's handles are made, so take them from here. Where the formatter
 * sorts another import that needs them above this one, put a bare `import '@/testing/localBackend';` into the first line.
 */
if (getApps().length > 0) throw new Error("Import '@/testing/localBackend' first: see its head comment.");

export const backend = await TestBackend.start();
process.env.EXPO_PUBLIC_LOCAL_BACKEND = backend.origin;
const handles = await import('@/shell/backend/firebase');
export const { auth, db } = handles;
export const { storage } = await import('@/shell/backend/storage');

const { project } = backend;

afterAll(async () => {
  await deleteApp(handles.firebaseApp);
  await backend.stop();
});

const people = new Map<string, User>();

/** Signs the app in as this person, whose verified account is made at the first time. From then on it takes but a moment. */
export async function enter(uid: string): Promise<void> {
  if (auth.currentUser?.uid === uid) return;
  const known = people.get(uid);
  if (known) await auth.updateCurrentUser(known);
  else people.set(uid, await backend.enter(auth, uid));
}

/** Puts whole records in place, past all access rules. */
export function put(records: Readonly<Record<string, Fields>>): void {
  project.store.commit(setAll(records));
}

export function stored(path: string): Fields | undefined {
  return project.store.get(path)?.fields;
}

/** Waits until a request has met the failure or delay that was ordered for this target. */
export function reached(target: string): Promise<void> {
  return eventually(() => expect(project.faults.isWaiting(target)).toBe(false));
}

/** Runs a transaction and puts the records in place between its reads and its write, which then has to be made again. */
export async function collide<T>(run: () => Promise<T>, records: Readonly<Record<string, Fields>>): Promise<T> {
  project.faults.order('firestore/write', { delayMs: 300 });
  const running = run();
  await reached('firestore/write');
  put(records);
  project.faults.order('firestore/write', { delayMs: 1 });
  const result = await running;
  expect(project.faults.isWaiting('firestore/write'), 'no second write came').toBe(false);
  return result;
}
