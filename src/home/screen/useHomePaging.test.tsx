// @vitest-environment happy-dom
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import { useHomePaging } from './useHomePaging';

const loadMore = vi.fn(async () => {});
let paging: ReturnType<typeof useHomePaging>;
let root: ReturnType<typeof createRoot>;

interface Props {
  tab?: string;
  downloaded: number;
  count: number;
  loadingMore?: boolean;
}

function List({ tab = 'Para ti', downloaded, count, loadingMore = false }: Props) {
  const feed = { videos: Array(downloaded).fill(0), loading: false, loadingMore, hasMore: true, loadMore };
  paging = useHomePaging(feed, { key: tab, count, enough: 12 });
  return null;
}

/** How often the next page was asked for since then. */
function pagesAfter(change: () => void): number {
  loadMore.mockClear();
  flushSync(change);
  return loadMore.mock.calls.length;
}
const show = (props: Props) => () => root.render(<List {...props} />);

beforeEach(() => {
  root = createRoot(document.createElement('div'));
});

test('where little is shown one more page comes by itself, and one only', () => {
  expect(pagesAfter(show({ downloaded: 25, count: 8 }))).toBe(1);
  expect(pagesAfter(show({ downloaded: 40, count: 9 }))).toBe(0);
  expect(pagesAfter(show({ tab: 'Viajes', downloaded: 40, count: 0 }))).toBe(1);
});

test('the end of the list asks once the person scrolls, even where there is nothing to scroll', () => {
  pagesAfter(show({ downloaded: 25, count: 20 }));
  expect(pagesAfter(() => paging.reachEnd())).toBe(0);
  expect(pagesAfter(() => paging.scroll())).toBe(1);
  expect(pagesAfter(() => paging.scroll())).toBe(0);
  expect(pagesAfter(show({ downloaded: 25, count: 20, loadingMore: true }))).toBe(0);
  expect(pagesAfter(() => paging.scroll())).toBe(0);
  // The page brought nothing for this tab.
  expect(pagesAfter(show({ downloaded: 40, count: 20 }))).toBe(0);
  expect(pagesAfter(() => paging.scroll())).toBe(1);
  // This one did: there is something to scroll through first.
  expect(pagesAfter(show({ downloaded: 55, count: 35 }))).toBe(0);
  expect(pagesAfter(() => paging.scroll())).toBe(0);
  expect(pagesAfter(() => paging.reachEnd())).toBe(1);
});
