// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { renderHook } from '@/testing/renderHook';
import { useHomePaging } from './useHomePaging';

/** A list with so many rows. Each action returns how many pages it caused to be requested. */
function list(firstRows: number) {
  const loadMore = vi.fn();
  const idle = { loading: false, loadingMore: false, refreshing: false, moreFailed: false, hasMore: true, loadMore };
  let selection = { key: 'Para ti', rows: firstRows, isSparse: firstRows < 12 };
  const paging = renderHook(useHomePaging, idle, selection);
  const counted = (action: () => void) => {
    loadMore.mockClear();
    action();
    return loadMore.mock.calls.length;
  };
  const show = (rows: number, feed = {}, key = selection.key) => {
    selection = { key, rows, isSparse: rows < 12 };
    paging.rerender({ ...idle, ...feed }, selection);
  };
  return {
    atStart: loadMore.mock.calls.length,
    call: (name: 'reachEnd' | 'scroll' | 'retry') => counted(() => paging.current[name]()),
    /** The requested page ends, and leaves the list with so many rows. */
    pageEnds: (rows: number, feed = {}) =>
      counted(() => {
        show(selection.rows, { loadingMore: true });
        show(rows, feed);
      }),
    select: (key: string, rows: number) => counted(() => show(rows, {}, key)),
  };
}

test('where little is shown one more page comes by itself, and one only', () => {
  const { atStart, pageEnds, select } = list(8);
  expect([atStart, pageEnds(9), select('Viajes', 0)]).toEqual([1, 0, 1]);
});

test('the end of the list asks once the person scrolls, even where there is nothing to scroll', () => {
  const { call, pageEnds } = list(20);
  expect([call('reachEnd'), call('scroll'), call('scroll')]).toEqual([0, 1, 0]);
  // Now there is something to scroll through first.
  expect([pageEnds(35), call('scroll'), call('reachEnd')]).toEqual([0, 0, 1]);
});

test('a page that adds no row leads to the next, but not through the whole feed', () => {
  const { atStart, call, pageEnds } = list(0);
  expect([atStart, ...Array.from({ length: 5 }, () => pageEnds(0))]).toEqual([1, 1, 1, 1, 1, 0]);
  expect([call('scroll'), pageEnds(0), pageEnds(3)]).toEqual([1, 1, 0]);
});

test('a failed page is requested again only by a retry', () => {
  const { call, pageEnds } = list(3);
  expect([pageEnds(3, { moreFailed: true }), call('reachEnd'), call('scroll'), call('retry')]).toEqual([0, 0, 0, 1]);
});
