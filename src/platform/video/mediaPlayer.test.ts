// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { BrowserPlayer } from './mediaPlayer.web';

const ENDLESS = Number.POSITIVE_INFINITY;

/** Loads a source, of which the element tells these lengths one after the other. */
function load(uri: string, lengths: readonly number[]) {
  const player = new BrowserPlayer();
  const told: unknown[] = [];
  const sought: number[] = [];
  let length = Number.NaN;
  Object.defineProperties(player.element, {
    duration: { get: () => length },
    currentTime: { get: () => sought.at(-1) ?? 0, set: (seconds: number) => sought.push(seconds) },
  });
  player.timeUpdateEventInterval = 0.25;
  player.addListener('sourceLoad', ({ duration }) => told.push(duration));
  player.addListener('timeUpdate', ({ currentTime }) => told.push(`at ${currentTime}`));
  player.replaceAsync({ uri }).catch(() => undefined);
  const fire = (name: string) => player.element.dispatchEvent(new Event(name));
  for (const next of lengths) {
    length = next;
    fire('durationchange');
    if (next === lengths[0]) fire('loadedmetadata');
    fire('timeupdate');
  }
  fire('seeked');
  return { told, sought };
}

test.each<[string, string, number[], unknown[], number[]]>([
  ['a file with a length', 'blob:a', [12], [12, 'at 0'], []],
  ['a recording without one', 'blob:a', [ENDLESS, 12.5], [12.5, 'at 0'], [1e9, 0]],
  ['a recording whose length stays unknown', 'blob:a', [ENDLESS], [0, 'at 0'], [1e9, 0]],
  ['a live stream', 'https://a/live', [ENDLESS], [0, 'at 0'], []],
])('%s is told once, and stands at its start', (_name, uri, lengths, told, sought) => {
  expect(load(uri, lengths)).toEqual({ told, sought });
});

test("the Tab key finds a player only where it shows the browser's own controls", () => {
  const player = new BrowserPlayer();
  expect(player.element.tabIndex).toBe(-1);
  player.showControls(true);
  expect(player.element.tabIndex).toBe(0);
});

test.each<[string, boolean, (player: BrowserPlayer) => void]>([
  ['a stop by the browser', true, () => {}],
  ['a pause', false, (player) => player.pause()],
  ['the end', false, ({ element }) => Object.defineProperty(element, 'ended', { value: true })],
  ['a new source', false, (player) => void player.replaceAsync({ uri: 'blob:b' })],
  ['a hidden page', false, () => vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)],
])('%s is told from the others: %s', (_name, isBrowsers, stop) => {
  const player = new BrowserPlayer();
  Object.defineProperty(player.element, 'paused', { value: true });
  player.element.play = async () => undefined;
  player.play();
  stop(player);
  expect(player.isHeldUp).toBe(isBrowsers);
  vi.restoreAllMocks();
});
