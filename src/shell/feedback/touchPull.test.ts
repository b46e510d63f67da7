// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { followTouchPull } from './touchPull';

const onPull = vi.fn<(distance: number) => void>();
const onRelease = vi.fn<(distance: number) => void>();
let scroller: HTMLElement;
let row: HTMLElement;

beforeEach(() => {
  vi.clearAllMocks();
  document.body.innerHTML = '<main><section></section></main>';
  scroller = document.querySelector('main') as HTMLElement;
  row = document.querySelector('section') as HTMLElement;
  followTouchPull(scroller, { onPull, onRelease });
});

function touch(type: string, ...fingers: readonly (readonly [x: number, y: number])[]): Event {
  const touches = fingers.map(([clientX, clientY]) => ({ clientX, clientY }));
  const event = Object.assign(new Event(type, { bubbles: true, cancelable: true }), { touches });
  row.dispatchEvent(event);
  return event;
}

test('a pull at the top moves the list and not the page, with growing resistance', () => {
  touch('touchstart', [100, 100]);
  expect(touch('touchmove', [104, 200]).defaultPrevented).toBe(true);
  touch('touchmove', [104, 900]);
  touch('touchend');
  expect(onPull.mock.calls).toEqual([[45], [96]]);
  expect(onRelease.mock.calls).toEqual([[96]]);
});

test('the finger may go back: then nothing is left to release', () => {
  touch('touchstart', [100, 100]);
  touch('touchmove', [100, 200]);
  touch('touchmove', [100, 60]);
  touch('touchend');
  expect(onRelease.mock.lastCall?.[0]).toBeLessThan(1);
});

test.each([
  ['the finger first scrolls on', () => touch('touchmove', [100, 90])],
  ['the finger moves a row of pictures', () => touch('touchmove', [180, 130])],
])('no pull when %s', (_, first) => {
  touch('touchstart', [100, 100]);
  expect(first().defaultPrevented).toBe(false);
  touch('touchmove', [100, 300]);
  touch('touchend');
  expect(onPull).not.toHaveBeenCalled();
  expect(onRelease).not.toHaveBeenCalled();
});

test.each([
  ['the list', () => scroller],
  ['something in it', () => row],
])('no pull when %s is scrolled down', (_, scrolled) => {
  scrolled().scrollTop = 5;
  touch('touchstart', [100, 100]);
  touch('touchmove', [100, 300]);
  expect(onPull).not.toHaveBeenCalled();
});

test('two fingers zoom', () => {
  touch('touchstart', [100, 100], [200, 200]);
  touch('touchmove', [100, 200], [200, 400]);
  expect(onPull).not.toHaveBeenCalled();
});
