import { expect, test } from 'vitest';
import { DEFAULT_EDITS, type VideoEdits } from '@/records/videoEdits';
import { type Draft, isTooLong, needsRender, recipeOf } from './draft';
import { fittedWindow, withEnd, withStart } from './trimWindow';

test.each([
  ['nothing asked', 0, 0, 20_000, [0, 20_000]],
  ['an end before the start', 5000, 3000, 20_000, [5000, 20_000]],
  ['a start in the last second', 19_500, 0, 20_000, [19_000, 20_000]],
  ['less than a second', 2000, 2100, 20_000, [2000, 3000]],
  ['an end beyond the video', 0, 99_000, 20_000, [0, 20_000]],
  ['a video under a second', 200, 300, 600, [0, 600]],
])('the opening window with %s', (_name, start, end, duration, [from, to]) => {
  expect(fittedWindow({ start, end }, duration)).toEqual({ start: from, end: to });
});

test('the edges stay in the video and a second apart', () => {
  const window = { start: 500, end: 2000 };
  expect([withStart(window, -500).start, withStart(window, 1500).start]).toEqual([0, 1000]);
  expect([withEnd(window, 1000, 2400).end, withEnd(window, 3000, 2400).end]).toEqual([1500, 2400]);
});

function draft(changes: Partial<Draft> = {}, edits: Partial<VideoEdits> = {}): Draft {
  const whole = { duration: 300_000, window: { start: 0, end: 300_000 } };
  const rest = { muted: false, music: '', cover: null, edits: { ...DEFAULT_EDITS, ...edits } };
  return { video: 'file:///clip.mp4', isShort: true, ...whole, ...rest, ...changes };
}

test.each<[Partial<Draft>, Partial<VideoEdits>, boolean]>([
  [{ cover: { address: 'file:///cover.jpg', time: 4 } }, { text: '  ', textColor: '#000000', musicVolume: 1 }, false],
  [{ window: { start: 1, end: 300_000 } }, {}, true],
  [{ window: { start: 0, end: 299_000 } }, {}, true],
  [{ muted: true }, {}, true],
  [{ music: 'file:///song.mp4' }, {}, true],
  [{}, { text: 'Hola' }, true],
  [{}, { filter: 'warm' }, true],
  [{}, { speed: 2 }, true],
  [{}, { originalVolume: 0.5 }, true],
])('%j with %j needs a render: %s', (changes, edits, expected) => {
  expect(needsRender(draft(changes, edits))).toBe(expected);
});

test.each<[Partial<Draft>, VideoEdits['speed'], boolean]>([
  [{}, 2, false],
  [{ window: { start: 1000, end: 181_200 } }, 1, false],
  [{ window: { start: 1000, end: 181_500 } }, 1, true],
  [{ isShort: false }, 0.5, false],
])('%j at speed %d is too long: %s', (changes, speed, expected) => {
  expect(isTooLong(draft(changes, { speed }))).toBe(expected);
});

test('without a captured cover, the first kept frame is the cover', () => {
  const window = { start: 4000, end: 9000 };
  expect(recipeOf(draft({ window })).coverTime).toBe(4000);
  expect(recipeOf(draft({ window, cover: { address: 'file:///cover.jpg', time: 0 } })).coverTime).toBe(0);
});
