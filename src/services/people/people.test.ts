/*
 * Exercises the cache in front of user records through `readPerson`, `readPeople` and
 * `renewPeople`. Each test stores records with `put`, reads them, then changes the stored record:
 * the name that comes back tells whether the answer came from the cache or from a new read. A
 * failure is ordered for one read at a time, so the read after it succeeds.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { backend, enter, put } from '@/testing/localBackend';
import { readPeople, readPerson, renewPeople } from './people';

beforeEach(() => enter('me'));
// The first test replaces `Date`; the tests after it need the real clock again.
afterEach(() => vi.useRealTimers());

test('a person is read once in ten minutes, also one without a record', async () => {
  put({ 'users/ana': { display_name: 'Ana', verified: true, photo_url: 'https://a/ana.jpg' } });
  // Both calls start before either has an answer. They must share one read, which is why `second`
  // is compared by identity.
  const [first, second] = await Promise.all([readPerson('ana'), readPerson('ana')]);
  expect(first).toMatchObject({ name: 'Ana', picture: 'https://a/ana.jpg', verified: true });
  expect(second).toBe(first);
  // The null is stored as an answer too. Only undefined means "not cached", so the record added
  // below stays unseen for now.
  expect(await readPerson('nobody')).toBeNull();

  put({ 'users/ana': { display_name: 'Ana B' }, 'users/nobody': { username: 'new' } });
  expect(await readPerson('ana')).toBe(first);
  expect(await readPerson('nobody')).toBeNull();
  // 660 000 ms are eleven minutes, one more than an answer is kept. Only `Date` is faked, so real
  // timers such as the read deadline go on working.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 660_000 });
  expect(await readPerson('ana')).toMatchObject({ name: 'Ana B', verified: false });
});

test('a failed read is not remembered', async () => {
  put({ 'users/bo': { username: 'bo' } });
  backend.project.faults.order('firestore/read', { status: 'INTERNAL' });
  // This null comes from the `catch` of the read, which stores nothing, so the next call asks
  // again.
  expect(await readPerson('bo')).toBeNull();
  expect(await readPerson('bo')).toMatchObject({ name: 'bo' });
});

test('people can be read anew before that, and a failure keeps what is known', async () => {
  put({ 'users/cy': { username: 'cy' } });
  await readPerson('cy');
  put({ 'users/cy': { username: 'cyril' } });
  backend.project.faults.order('firestore/read', { status: 'INTERNAL' });
  // The failed renewal resolves instead of rejecting and leaves the cached entry alone, so "cy" is
  // still shown.
  await renewPeople(['cy']);
  expect(await readPerson('cy')).toMatchObject({ name: 'cy' });
  await renewPeople(['cy']);
  expect(await readPerson('cy')).toMatchObject({ name: 'cyril' });
});

test('two hundred people are remembered', async () => {
  // One more than the 200 that the cache holds, so exactly one person has to go.
  const uids = Array.from({ length: 201 }, (_, index) => `person-${index}`);
  put(Object.fromEntries(uids.map((uid) => [`users/${uid}`, { username: uid }])));
  // The first two, then all the others at once.
  for (const uid of uids.slice(0, 2)) await readPerson(uid);
  await Promise.all(uids.map(readPerson));
  put({ 'users/person-0': { username: 'zero' }, 'users/person-1': { username: 'one' } });
  // `person-0` was read first and has been dropped. `person-1` is asked for before it, because
  // reading `person-0` anew stores it again and pushes out the next oldest, `person-1`.
  expect([await readPerson('person-1'), await readPerson('person-0')]).toMatchObject([
    { name: 'person-1' },
    { name: 'zero' },
  ]);
});

test('a list of people is whole, however many are remembered', async () => {
  // More than the cache holds, so the early ones are dropped while the later ones arrive.
  // `friend-7` is known beforehand, which makes the list join cached and newly read people in the
  // order asked for.
  const uids = Array.from({ length: 230 }, (_, index) => `friend-${index}`);
  put(Object.fromEntries(uids.map((uid) => [`users/${uid}`, { username: uid }])));
  await readPerson('friend-7');
  expect((await readPeople(uids)).map((person) => person?.username)).toEqual(uids);
});
