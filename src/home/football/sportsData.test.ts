import { expect, test } from 'vitest';
import { matchOf, sortMatches } from './sportsData';

test('matches stand by their state, then by their kick-off', () => {
  const order = [
    'live 20:00',
    'live 19:00',
    'scheduled 20:45',
    'scheduled 22:00',
    'finished 19:00',
    'finished 18:00',
    'off 20:30',
  ];
  const matches = order.toReversed().map((id) => {
    const [state, time] = id.split(' ');
    return matchOf({ id, state, date: `2026-05-01T${time}Z` });
  });
  expect(sortMatches(matches, Date.parse('2026-05-01T20:30Z')).map(({ id }) => id)).toEqual(order);
});
