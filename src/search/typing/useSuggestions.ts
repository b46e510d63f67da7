import { useLoad } from '@/services/data/useLoad';
import { useRefreshOnReturn } from '@/services/data/useRefreshOnReturn';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { loadedValue } from '@/state/load';
import { useSettled } from '@/state/useSettled';
import { getSearchSuggestions, type Suggestion } from '../service/suggestions';

/** Every lookup is a whole search, so this pause is what bounds the load. */
const TYPING_PAUSE_MS = 400;

/** Undefined while the user is still typing or the lookup runs. Empty after a failure. */
export function useSuggestions(query: string): readonly Suggestion[] | undefined {
  // The next letter gives up the running lookup at once, so that its work doesn't slow the typing.
  const asked = useSettled(query, TYPING_PAUSE_MS) === query ? query : '';
  const { ready } = useSafetyPreferences();
  const { load, refresh } = useLoad(['searchSuggestions', asked], (signal) => getSearchSuggestions(asked, signal), {
    enabled: ready && asked.trim() !== '',
    log: 'SEARCH SUGGESTIONS',
  });
  // The user may have blocked an author or hidden a video meanwhile.
  useRefreshOnReturn(refresh);
  return load.state === 'error' ? [] : loadedValue(load);
}
