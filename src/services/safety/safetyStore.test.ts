import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { auth, backend, enter, put, stored } from '@/testing/localBackend';
import { eventually } from '../../../backend/testing/eventually';
import { blockVeskUser, hideVeskVideo, hideYouTubeChannel, hideYouTubeVideo } from './safetyEdits';
import { canSeeContent, filterSafetyContent } from './safetyFilter';
import type { SafetyState } from './safetyState';
import { safetyPreferences, startSafetyPreferences } from './safetyStore';

const device = vi.hoisted(() => new Map<string, string>());
vi.mock('@/platform/device/keyValueStore', () => ({
  readKey: async (key: string) => device.get(key) ?? null,
  writeKey: async (key: string, value: string) => void device.set(key, value),
}));

const { calls, faults } = backend.project;
const PREFERENCES = 'safetyPreferences/main';

/** Every state that was published since the test began. */
let seen: SafetyState[] = [];

function blocked(): readonly string[] {
  return safetyPreferences.get().blockedUsers;
}

function sent(): unknown[] {
  return calls.named('safetyAction').map(({ data }) => data);
}

/** Signs in and waits until the lists of the backend have arrived: the last entry marks them. */
async function enterWithLists(uid: string, blockedUsers: string[] = []): Promise<void> {
  device.clear();
  put({ [`users/${uid}/${PREFERENCES}`]: { blockedUsers: [...blockedUsers, 'arrived'] } });
  await auth.signOut();
  await enter(uid);
  await eventually(() => expect(blocked()).toContain('arrived'));
}

beforeAll(() => {
  startSafetyPreferences();
  safetyPreferences.subscribe(() => seen.push(safetyPreferences.get()));
});

beforeEach(() => {
  calls.clear();
  faults.clear();
  seen = [];
});

describe('the lists', () => {
  test('hide everything until they are known, first from the device, then from the backend', async () => {
    await auth.signOut();
    expect(canSeeContent({ id: 'v1' })).toBe(true);

    device.set(
      'korvex.safety.v1.ana',
      JSON.stringify({ uid: 'ana', blockedUsers: ['bo', 7, 'a/b'], hiddenVeskVideos: 1 }),
    );
    const ids = Array.from({ length: 600 }, (_, index) => `id-${index}`);
    put({
      [`users/ana/${PREFERENCES}`]: { blockedUsers: ['a.b', 'id-1', ...ids], hiddenVeskVideos: ['unused'] },
      'users/ana/videoPreferences/main': { hiddenVeskVideos: ['v1'] },
    });
    seen = [];
    await enter('ana');
    await eventually(() => expect(safetyPreferences.get().hiddenVeskVideos).toEqual(['v1']));
    await eventually(() => expect(blocked()).toHaveLength(500));
    expect(blocked().slice(0, 3)).toEqual(['id-1', 'id-0', 'id-2']);

    const [loading, remembered] = seen;
    expect(loading).toMatchObject({ uid: 'ana', ready: false, blockedUsers: [] });
    expect(filterSafetyContent([{ id: 'v1' }], loading)).toEqual([]);
    expect(remembered).toMatchObject({ ready: true, blockedUsers: ['bo'], hiddenVeskVideos: [] });
    expect(JSON.parse(device.get('korvex.safety.v1.ana') ?? '')).toEqual(safetyPreferences.get());
  });

  test.each([
    ['there is no copy', undefined],
    ['the copy is damaged', '{'],
  ])('are empty and ready at once when %s and the backend is slow', async (_, copy) => {
    await auth.signOut();
    if (copy) device.set('korvex.safety.v1.cleo', copy);
    else device.delete('korvex.safety.v1.cleo');
    seen = [];
    await enter('cleo');
    await eventually(() => expect(seen[1]).toMatchObject({ uid: 'cleo', ready: true, blockedUsers: [] }));
  });
});

describe('a change', () => {
  test('shows at once, is sent once and is kept', async () => {
    await enterWithLists('ana');
    const block = blockVeskUser('bo', true, 'Spam');
    expect(blocked()).toContain('bo');
    await blockVeskUser('bo');
    await block;
    expect(sent()).toEqual([{ action: 'block', uid: 'bo', blocked: true, reason: 'Spam' }]);
    expect(stored(`users/ana/${PREFERENCES}`)).toMatchObject({ blockedUsers: ['arrived', 'bo'] });
  });

  test('that is taken back while it runs is taken back on the backend too', async () => {
    await enterWithLists('ana');
    faults.order('functions/safetyAction', { delayMs: 200 });
    const block = blockVeskUser('bo');
    const unblock = blockVeskUser('bo', false);
    expect(blocked()).not.toContain('bo');
    await Promise.all([block, unblock]);
    expect(stored(`users/ana/${PREFERENCES}`)?.blockedUsers).toEqual(['arrived']);
    expect(blocked()).toEqual(['arrived']);
  });

  test.each([
    ['it alone', [true], []],
    ['the opposite after it', [true, false], ['bo']],
  ])('is taken back on the screen when the backend refuses %s', async (_, wishes, left) => {
    await enterWithLists('ana');
    const edits = wishes.map((wanted) => blockVeskUser('bo', wanted));
    const outcomes = edits.map((edit) =>
      edit.then(
        () => 'done',
        ({ code }) => code,
      ),
    );
    if (wishes.length > 1) await edits[0];
    faults.order('functions/safetyAction', { status: 'UNAVAILABLE' });
    expect((await Promise.all(outcomes)).at(-1)).toBe('functions/unavailable');
    expect(blocked()).toEqual(['arrived', ...left]);
  });

  test('of one person leaves no trace with the next, and what still waited is not sent in his name', async () => {
    await enterWithLists('bo');
    await enterWithLists('ana');
    faults.order('functions/safetyAction', { delayMs: 1000 });
    const edits = [blockVeskUser('cleo'), blockVeskUser('cleo', false)];
    const outcomes = Promise.allSettled(edits);
    await enter('bo');
    await eventually(() => expect(safetyPreferences.get().uid).toBe('bo'));
    for (const { status, reason } of (await outcomes) as PromiseRejectedResult[]) {
      expect([status, reason.message]).toEqual(['rejected', 'session-changed']);
    }
    expect(sent()).toHaveLength(1);
    expect(seen.filter(({ uid }) => uid === 'bo').flatMap(({ blockedUsers }) => blockedUsers)).not.toContain('cleo');
  });

  test('of outside videos and channels is kept without the prefix', async () => {
    await enterWithLists('ana');
    await Promise.all([hideYouTubeVideo('youtube:abc'), hideYouTubeChannel('UC1')]);
    const lists = { hiddenYouTubeVideos: ['abc'], hiddenYouTubeChannels: ['UC1'] };
    expect(safetyPreferences.get()).toMatchObject(lists);
    expect(stored(`users/ana/${PREFERENCES}`)).toMatchObject(lists);
  });

  test('of own videos is an entry in the own record', async () => {
    put({ 'users/ana/videoPreferences/main': { hiddenVeskVideos: ['v0'] } });
    await enterWithLists('ana');
    await hideVeskVideo('v1');
    expect(stored('users/ana/videoPreferences/main')).toEqual({ hiddenVeskVideos: ['v0', 'v1'] });
    await expect(hideVeskVideo('a/b')).rejects.toThrow('invalid-video-id');

    faults.order('firestore/write', { status: 'PERMISSION_DENIED' });
    const refused = hideVeskVideo('v2');
    expect(canSeeContent({ id: 'v2' })).toBe(false);
    await expect(refused).rejects.toMatchObject({ code: 'permission-denied' });
    await eventually(() => expect(canSeeContent({ id: 'v2' })).toBe(true));
  });

  test('needs somebody who is signed in', async () => {
    await auth.signOut();
    await expect(blockVeskUser('bo')).rejects.toThrow('report-login-required');
    await expect(hideVeskVideo('v1')).rejects.toThrow('report-login-required');
  });
});
