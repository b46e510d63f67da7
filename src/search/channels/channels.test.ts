import { expect, test } from 'vitest';
import { channelRows, entriesOf } from './channelRows';
import type { ChannelSearchUser } from './searchChannels';

const users = (...uids: string[]) => uids.map((uid) => ({ uid }) as ChannelSearchUser);

test.each([
  [[], ['match:a', 'match:c', 'recommendations', 'suggested:b']],
  [['a', 'b'], ['match:c']],
])('with %j blocked, two pages give %j', (blocked, ids) => {
  const firstPage = [...entriesOf('match', users('a')), ...entriesOf('suggested', users('a', 'b', 'c'))];
  const rows = channelRows([...firstPage, ...entriesOf('match', users('c'))], blocked);
  expect(rows.map(({ id }) => id)).toEqual(ids);
});
