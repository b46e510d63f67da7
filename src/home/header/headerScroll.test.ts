import { expect, test } from 'vitest';
import {
  beginHomeHeaderDrag,
  createHomeHeaderScroll,
  endHomeHeaderDrag,
  homeHeaderMomentum,
  updateHomeHeaderScroll,
} from './headerScroll';

const at = (y: number, height = 5000) => ({
  contentOffset: { x: 0, y },
  contentSize: { width: 390, height },
  layoutMeasurement: { width: 390, height: 800 },
});

function actionsOf(
  start: ReturnType<typeof createHomeHeaderScroll>,
  events: ReturnType<typeof at>[],
  byBrowser = false,
) {
  let state = start;
  return events.map((event) => {
    const result = updateHomeHeaderScroll(state, event, byBrowser);
    state = result.state;
    return result.action;
  });
}

const none = undefined;

test.each([
  ['10 down, then 5 more', [at(110), at(115)], [none, 'hide']],
  ['down and up again by 10', [at(110), at(100)], [none, none]],
  ['up by 14', [at(93), at(86)], [none, 'show']],
  ['trembling', Array.from({ length: 50 }, (_, step) => at(100 + step * 0.4)), Array(50).fill(none)],
  ['while a page arrives', [at(110), at(140, 9000), at(150, 9000), at(154, 9000)], [none, none, none, 'hide']],
  ['to the top while the list grows', [at(0, 9000)], ['show']],
])('a finger that moves from 100 %s', (_, events, actions) => {
  expect(actionsOf(beginHomeHeaderDrag(at(100)), events)).toEqual(actions);
});

test('any move up at the top shows the header, and a pull beyond the top is no move', () => {
  expect(actionsOf(beginHomeHeaderDrag(at(3)), [at(2), at(-60), at(0)])).toEqual(['show', 'show', none]);
});

test('only a person moves the header', () => {
  expect(actionsOf(createHomeHeaderScroll(), [at(0), at(300)])).toEqual([none, none]);
  expect(actionsOf(createHomeHeaderScroll(), [at(0), at(300)], true)).toEqual([none, 'hide']);
});

test('a fling counts as long as it goes on where the finger was heading', () => {
  const { state } = updateHomeHeaderScroll(beginHomeHeaderDrag(at(100)), at(110));
  const flung = homeHeaderMomentum(endHomeHeaderDrag(state), at(110), true);
  expect(actionsOf(flung, [at(120), at(125), at(60)])).toEqual([none, 'hide', none]);
  expect(actionsOf(homeHeaderMomentum(flung, at(125), false), [at(300)])).toEqual([none]);
});
