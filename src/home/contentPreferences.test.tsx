// @vitest-environment happy-dom
import { createRoot } from 'react-dom/client';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { auth, enter } from '@/testing/localBackend';
import { eventually } from '../../backend/testing/eventually';
import { setLessFootball, useContentPreferences } from './contentPreferences';

/**
 * Vitest lifts vi.mock above the imports, so the map and the write must exist that early too; a
 * plain constant would not be ready yet.
 */
const device = vi.hoisted(() => {
  const values = new Map<string, string>();
  return { values, write: vi.fn(async (key: string, value: string): Promise<void> => void values.set(key, value)) };
});
// The path has to be the one that contentPreferences imports, or the real storage would be used.
vi.mock('@/platform/device/keyValueStore', () => ({
  readKey: async (key: string) => device.values.get(key) ?? null,
  writeKey: device.write,
}));

const KEY = 'korvex.content-preferences.v1.ana';

let shown: ReturnType<typeof useContentPreferences>;
const page = createRoot(document.createElement('div'));

/**
 * Hands the hook's latest state to the tests. Mounting it also starts the listening for sign-ins,
 * which happens in the hook's effect.
 */
function Probe() {
  shown = useContentPreferences();
  return null;
}

/** Waits until the screen shows this. */
function shows(state: Partial<typeof shown>): Promise<void> {
  return eventually(() => expect(shown).toMatchObject(state));
}

async function enterAnew(stored?: string): Promise<void> {
  await auth.signOut();
  // Without this wait, the state left by an earlier test could already match "ana, ready" below,
  // and the new text would not have been read yet.
  await shows({ uid: null, ready: true, lessFootball: false });
  device.values.clear();
  if (stored) device.values.set(KEY, stored);
  await enter('ana');
  await shows({ uid: 'ana', ready: true });
}

beforeAll(() => page.render(<Probe />));
afterAll(() => page.unmount());

// Nothing but a JSON true counts as a yes. A text that does not parse, like "{", is caught and
// read as no.
test.each([
  ['{"lessFootball":true}', true],
  ['{"lessFootball":"yes"}', false],
  ['null', false],
  ['{', false],
  [undefined, false],
])('the stored text %j means %j', async (stored, lessFootball) => {
  await enterAnew(stored);
  expect(shown.lessFootball).toBe(lessFootball);
});

test('a choice is kept on the device, one at a time', async () => {
  await enterAnew();
  // The first call sets busy before it awaits anything, so the second returns without writing and
  // true is what stays.
  await Promise.all([setLessFootball(true), setLessFootball(false)]);
  await shows({ busy: false, lessFootball: true });
  expect(device.values.get(KEY)).toBe('{"lessFootball":true}');

  device.write.mockRejectedValueOnce(new Error('full'));
  await expect(setLessFootball(false)).rejects.toThrow('full');
  await shows({ busy: false, lessFootball: true });
});

test('a choice needs a person, and stays theirs', async () => {
  await enterAnew();
  let finish = () => {};
  // The write hangs until finish is called. By then bo has entered and the generation has grown,
  // so ana's late choice is rejected and not shown to bo.
  device.write.mockReturnValueOnce(new Promise<void>((resolve) => (finish = resolve)));
  const late = setLessFootball(true);
  await shows({ busy: true });
  await enter('bo');
  finish();
  await expect(late).rejects.toThrow('session-changed');
  await shows({ uid: 'bo', lessFootball: false });
  await auth.signOut();
  await expect(setLessFootball(true)).rejects.toThrow('session-not-ready');
});
