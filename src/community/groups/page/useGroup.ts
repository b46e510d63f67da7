import { useEffect, useMemo, useState } from 'react';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { reloadLoads } from '@/services/data/queryClient';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { readGroup } from '@/services/groups/groupAction';
import type { GroupDetailPage } from '@/services/groups/groupAnswers';
import type { ValueLoad } from '@/state/load';

const UNAVAILABLE = 'El grupo no está disponible o no pudimos cargarlo.';

export type ShownGroup = Omit<GroupDetailPage, 'next'>;
export type GroupReading = ReturnType<typeof useGroup>;

/** Reads a group with its posts, page by page. What is shown stays when a later load fails. */
export function useGroup(groupId: string, visit: number) {
  const { load, pages, refresh } = usePagedLoad(['group', groupId, visit], async (cursor: unknown) => {
    const page = await readGroup(groupId, cursor);
    return { items: page.posts, next: page.next, about: page };
  });
  useEffect(() => onAppActivity((activity) => activity === 'active' && reloadLoads('group', groupId)), [groupId]);
  const [failedVisit, setFailedVisit] = useState<number>();

  const shown = useMemo((): ValueLoad<ShownGroup> => {
    if (load.state === 'error') return { ...load, message: UNAVAILABLE };
    const [first, last] = [pages?.[0]?.about, pages?.at(-1)?.about];
    if (load.state === 'loading' || !first || !last) return { state: 'loading' };
    // A later page may find that the user was removed from the group meanwhile.
    return { state: 'ready', value: last.locked ? last : { ...first, group: last.group, posts: [...load.items] } };
  }, [load, pages]);

  async function reload() {
    setFailedVisit(undefined);
    await refresh().catch(() => setFailedVisit(visit));
  }

  const { more, next } = load.state === 'ready' ? load : {};
  return {
    shown,
    reload,
    more,
    isLoadingMore: next === 'loading',
    hasFailed: failedVisit === visit || next === 'error',
  };
}
