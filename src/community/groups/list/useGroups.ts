import { useEffect, useMemo } from 'react';
import { onLateReturn } from '@/platform/device/lateReturn';
import { reloadLoads } from '@/services/data/queryClient';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { listGroups } from '@/services/groups/groupAction';
import type { GroupSummary } from '@/services/groups/groupAnswers';
import type { Load } from '@/state/load';
import { LOAD_FAILED } from '../groupTexts';
import { useVisit } from '../useVisit';

export type GroupsTab = 'mine' | 'discover';

async function readPage(cursor: unknown) {
  const { mine, discover, next } = await listGroups(cursor);
  return { items: discover, next, about: mine };
}

/** One load serves both tabs, and the search looks only at what has been loaded. */
export function useGroups(tab: GroupsTab, search: string) {
  const { visit, startOver } = useVisit();
  const { load, pages, refresh } = usePagedLoad(['groups', visit], readPage);
  // In place, so that the user keeps their place in the list.
  useEffect(() => onLateReturn(() => reloadLoads('groups')), []);

  const shown = useMemo((): Load<GroupSummary> => {
    if (load.state === 'loading') return load;
    if (load.state === 'error' || load.next === 'error') {
      return { state: 'error', message: LOAD_FAILED, retry: startOver };
    }
    const groups = tab === 'mine' ? (pages?.at(-1)?.about ?? []) : load.items;
    const sought = search.trim().toLocaleLowerCase();
    return { state: 'ready', items: groups.filter(({ name }) => name.toLocaleLowerCase().includes(sought)) };
  }, [load, pages, tab, search, startOver]);

  return { shown, loaded: load.state === 'ready' ? load : undefined, refresh, startOver };
}
