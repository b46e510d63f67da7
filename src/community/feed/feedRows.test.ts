import { expect, test } from 'vitest';
import { buildCommunityFeedRows } from './feedRows';

test.each([
  [6, true, []],
  [7, true, ['6']],
  [12, true, ['6']],
  [13, true, ['6', '12']],
  [13, false, []],
])('%d items, ads allowed: %s, ads after %j', (length, allowed, before) => {
  const items = Array.from({ length }, (_, index) => ({ feedId: `${index + 1}` }));
  const ids = buildCommunityFeedRows(items, allowed).map(({ feedId }) => feedId);
  expect(ids).toEqual(
    items.flatMap(({ feedId }) =>
      before.some((id) => id === feedId) ? [feedId, `community-ad:after:${feedId}`] : feedId,
    ),
  );
});
