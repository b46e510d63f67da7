// @vitest-environment happy-dom
import { flushSync } from 'react-dom';
import { beforeEach, expect, test, vi } from 'vitest';
import { LOADING } from '@/state/load';
import { renderHook } from '@/testing/renderHook';
import { useFeedPromotions } from './useFeedPromotions';

const READY = { state: 'ready', items: [{ id: 'one' }] };
const page = vi.hoisted(() => ({ isFocused: true, load: {} as object }));

vi.mock('expo-router', () => ({ useIsFocused: () => page.isFocused }));
vi.mock('@/services/safety/useSafeLoad', () => ({ useSafeLoad: (load: unknown) => load }));
vi.mock('@/services/promotions/promotions', () => ({ usePromotions: () => page.load, promotionChanged: vi.fn() }));

beforeEach(() => Object.assign(page, { isFocused: true, load: LOADING }));

test('the header of the feed waits for the promotions', () => {
  const hook = renderHook(useFeedPromotions, false);
  expect(hook.current).toMatchObject({ areSettled: false, items: [] });
  page.load = READY;
  hook.rerender(false);
  expect(hook.current).toMatchObject({ areSettled: true, items: READY.items });
});

test.each([
  ['leaves the tab', () => Object.assign(page, { isFocused: false })],
  ['refreshes the feed', (refresh: () => void) => flushSync(refresh)],
])('promotions that come after the posts wait until the user %s', (_, act) => {
  const hook = renderHook(useFeedPromotions, true);
  page.load = READY;
  hook.rerender(true);
  expect(hook.current).toMatchObject({ areSettled: true, items: [] });
  act(hook.current.refresh);
  hook.rerender(true);
  expect(hook.current.items).toBe(READY.items);
});
