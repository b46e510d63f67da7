import { fieldsOf, listOf } from '../../../src/records/fields.ts';
import { type Fields, Timestamp } from '../../firestore/model.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import { choice, text } from '../../http/fields.ts';
import { demoSports } from '../../seed/sports.ts';
import type { Callable } from '../callable.ts';

const SERVED = 'serverSports/all';

/** Sets what is served: `{matches, details, tables, stale}`, or `{demo: true}` for matches that follow the clock. */
export function replaceSports(store: DocumentStore, fields: Fields): void {
  store.commit([{ kind: 'set', path: SERVED, fields }]);
}

/** Football results. It asks no provider itself. */
export const sportsScores: Callable = {
  name: 'sportsScores',
  run({ project: { store, origin } }, data) {
    const updatedAt = Date.now();
    const stored = store.get(SERVED)?.fields ?? {};
    const { matches, details, tables, stale } = fieldsOf(stored.demo ? demoSports(origin, updatedAt) : stored);
    const freshness = { stale: stale === true, updatedAt };
    const entry = (map: unknown, key: string) => fieldsOf(fieldsOf(map)[text(data, key, { min: 1, max: 100 })]);
    switch (choice(data, 'action', ['scores', 'detail', 'table'])) {
      case 'scores':
        return { matches: listOf(matches).map(withDateAsText), unavailableLeagues: [], ...freshness };
      case 'detail':
        return { stats: [], lineups: [], ...entry(details, 'event'), ...freshness };
      case 'table':
        return { groups: [], ...entry(tables, 'league'), ...freshness };
    }
  },
};

/** A test may give a kick-off as `$time`, which is stored as a timestamp. */
function withDateAsText(stored: unknown): object {
  const match = fieldsOf(stored);
  return match.date instanceof Timestamp ? { ...match, date: new Date(match.date.toMillis()).toISOString() } : match;
}
