import { useMemo } from 'react';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { LOADING } from '@/state/load';
import { useSettled } from '@/state/useSettled';
import { channelRows, entriesOf } from './channelRows';
import { searchChannels } from './searchChannels';

const TYPING_PAUSE_MS = 300;

export function useChannelResults(q: string) {
  const settled = useSettled(q, q ? TYPING_PAUSE_MS : 0);
  const pages = usePagedLoad(['channelSearch', settled], async (cursor) => {
    const { users, recommended, next } = await searchChannels(settled, cursor);
    return { items: [...entriesOf('match', users), ...entriesOf('suggested', cursor ? [] : recommended)], next };
  });
  const load = settled === q ? pages.load : LOADING;
  const ready = load.state === 'ready' ? load : undefined;
  const entries = ready?.items;
  const { blockedUsers } = useSafetyPreferences();
  return {
    loading: load.state === 'loading',
    rows: useMemo(() => channelRows(entries ?? [], blockedUsers), [entries, blockedUsers]),
    matchCount: entries?.filter(({ kind }) => kind === 'match').length ?? 0,
    /** Starts again at the first page. Only there after a failure. */
    retry: load.state === 'error' ? load.retry : ready?.next === 'error' ? pages.refresh : undefined,
    more: ready?.more,
    loadingMore: ready?.next === 'loading',
  };
}
