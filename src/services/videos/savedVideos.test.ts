/*
 * Runs the saved list against a local backend whose reads and writes can be delayed or refused,
 * and checks what `getSavedVideos` shows during requests, after failures and across sign-ins. The
 * list is read only when something first asks for it, so most tests sign in and then poll
 * `getSavedVideos` until the expected ids appear.
 */
import { beforeEach, expect, test } from 'vitest';
import { announceReconnection } from '@/state/reconnection';
import { backend, enter, put, reached, stored } from '@/testing/localBackend';
import { Reference } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { getSavedVideos, removeSaved, toggleSaved } from './savedVideos';

const { faults, store } = backend.project;
const approved = { userRef: new Reference('users/bo'), moderation: { status: 'approved' }, visibility: 'public' };

beforeEach(async () => {
  faults.clear();
  // `openListOf` ignores the uid it already has. Passing through another user gives the next
  // sign-in a fresh, unread list, even when two tests in a row use 'ana'.
  await enter('nobody-yet');
  await eventually(() => expect(getSavedVideos()).toEqual([]));
  store.clear();
  put({
    'publicaciones/old': { ...approved, savedBy: ['ana', 'bo'] },
    'publicaciones/new': { ...approved },
    'publicaciones/secret': { ...approved, visibility: 'private', savedBy: ['ana'] },
  });
});

test('the list is the signed-in person’s own', async () => {
  await enter('ana');
  // 'secret' names ana in `savedBy` too, but it is private and stays out of the list.
  await eventually(() => expect(getSavedVideos()).toEqual(['old']));
  await enter('cleo');
  await eventually(() => expect(getSavedVideos()).toEqual([]));
});

test('a list that could not be read is read again when the connection is back', async () => {
  await enter('ana');
  await eventually(() => expect(getSavedVideos()).toEqual(['old']));
  faults.order('firestore/read', {});
  await enter('bo');
  // Starts bo's read, which takes the fault. Ana's list was loaded before the fault was ordered.
  getSavedVideos();
  await reached('firestore/read');
  expect(getSavedVideos()).toEqual([]);
  await eventually(() => {
    // Announced on every attempt, because `load` starts listening only after it has caught the
    // failure; a single earlier announcement would be missed.
    announceReconnection();
    expect(getSavedVideos()).toEqual(['old']);
  });
});

test('what is pressed while the list is still being read lies over it', async () => {
  faults.order('firestore/read', { delayMs: 300 });
  await enter('ana');
  getSavedVideos();
  // The second id is trimmed to the first, so it gets the promise already running instead of
  // toggling the video back.
  const both = [toggleSaved('new'), toggleSaved(' new ')];
  expect(getSavedVideos()).toContain('new');
  expect(both[0]).toBe(both[1]);
  await Promise.all(both);
  await eventually(() => expect([...getSavedVideos()].sort()).toEqual(['new', 'old']));
  expect(stored('publicaciones/new')?.savedBy).toEqual(['ana']);

  await Promise.all([toggleSaved('old'), toggleSaved('new')]);
  expect(getSavedVideos()).toEqual([]);
  expect(stored('publicaciones/old')?.savedBy).toEqual(['bo']);
});

test('a video goes out of both lists at once, whichever it is in', async () => {
  await enter('ana');
  await eventually(() => expect(getSavedVideos()).toEqual(['old']));
  // 'gone' has no video record. `removeSaved` must then skip the update of `savedBy`, which would
  // fail on a missing document and take the deletion down with it.
  put({ 'users/ana/savedVideos/old': { videoId: 'old' }, 'users/ana/savedVideos/gone': { videoId: 'gone' } });
  for (const id of ['old', 'gone']) {
    await removeSaved(id);
    expect(stored(`users/ana/savedVideos/${id}`)).toBeUndefined();
  }
  expect(getSavedVideos()).toEqual([]);
  expect(stored('publicaciones/old')?.savedBy).toEqual(['bo']);
});

test('a refused change goes back', async () => {
  await enter('ana');
  await eventually(() => expect(getSavedVideos()).toEqual(['old']));
  // One refusal for each of the two writes below.
  faults.order('firestore/write', { status: 'PERMISSION_DENIED', times: 2 });
  const changes = [toggleSaved('old'), toggleSaved('new')];
  expect(getSavedVideos()).toEqual(['new']);
  expect((await Promise.allSettled(changes)).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect(getSavedVideos()).toEqual(['old']);
  // The second id is a path to a deeper record, which `isRecordId` refuses before anything is
  // written.
  for (const id of ['', 'old/comments/first']) await expect(toggleSaved(id)).rejects.toThrow('save-unavailable');
});

test('a refused change of what is still being read leaves it as it is stored', async () => {
  faults.order('firestore/read', { delayMs: 300 });
  faults.order('firestore/write', { status: 'PERMISSION_DENIED' });
  await enter('ana');
  // Nothing has loaded the list yet, so `isSaved` answers false and this tries to save 'old'. The
  // refusal deletes the override; inverting it to false would hide 'old' once the list arrives.
  await expect(toggleSaved('old')).rejects.toThrow();
  await eventually(() => expect(getSavedVideos()).toEqual(['old']));
});

test('a change that fails while somebody else signs in leaves his list alone', async () => {
  await enter('ana');
  await eventually(() => expect(getSavedVideos()).toEqual(['old']));
  faults.order('firestore/write', { status: 'PERMISSION_DENIED' });
  // `allSettled` handles the rejection from the start, since it can come while bo is signing in.
  const change = Promise.allSettled([toggleSaved('old')]);
  // Ana's write has to take the fault before bo writes anything.
  await reached('firestore/write');
  await enter('bo');
  await eventually(() => expect(getSavedVideos()).toEqual(['old']));
  await toggleSaved('new');
  expect(await change).toMatchObject([{ status: 'rejected' }]);
  // The failure puts back a change in ana's list object, which is no longer the current one, so
  // `show` ignores it.
  expect(getSavedVideos()).toEqual(['old', 'new']);
});
