import { useCallback, useState } from 'react';
import { useLoad } from '@/services/data/useLoad';
import { loadedValue } from '@/state/load';
import { NO_RESULTS, type SearchResults, searchAll } from '../service/searchAll';

/** The results of the latest search. Earlier ones stay while the next search runs; an empty text clears them. */
export function useSearch(firstText: string) {
  // The turn makes a search for the same text a new one.
  const [{ text, turn }, setSearch] = useState({ text: firstText, turn: 0 });
  const { load } = useLoad(['search', text, turn], (signal) => searchAll(text, signal), {
    enabled: text !== '',
    log: 'SEARCH RESULTS',
  });
  const loading = text !== '' && load.state === 'loading';

  const [earlier, setEarlier] = useState<SearchResults>(NO_RESULTS);
  const results = loading ? earlier : (loadedValue(load) ?? NO_RESULTS);
  if (results !== earlier) setEarlier(results);

  const run = useCallback((next: string) => setSearch((last) => ({ text: next.trim(), turn: last.turn + 1 })), []);
  return { results, loading, failed: !loading && (load.state === 'error' || results.failed), run };
}
