import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import type { ActivityItem } from '@/services/activity/activityItem';
import { useBottomRoom } from '@/shell/layout/bottomRoom';
import { PagedList } from '@/shell/lists/PagedList';
import { AppText } from '@/shell/text/AppText';
import { ActivityEmpty } from './ActivityEmpty';
import { ActivityRow } from './ActivityRow';
import { ActivitySkeleton } from './ActivitySkeleton';
import type { Filter } from './filters';
import { useInbox } from './useInbox';

/** Holding the first visible row in place would hide a new notice above it. */
const NEW_ROWS_SHOW = { disabled: true };

export function ActivityList({ filter }: { filter: Filter }) {
  const { load, open, remove } = useInbox(filter);
  const paddingBottom = useBottomRoom() + 24;
  const renderItem = useCallback(
    // The key keeps a reused row from staying swiped open for the next notice.
    ({ item }: { item: ActivityItem }) => <ActivityRow key={item.id} item={item} onOpen={open} onDelete={remove} />,
    [open, remove],
  );
  if (load.state === 'ready' && load.items.length === 0) return <ActivityEmpty {...filter.empty} />;
  return (
    <PagedList
      key={filter.id}
      load={load}
      keyOf={({ id }) => id}
      renderItem={renderItem}
      empty={null}
      loading={<ActivitySkeleton count={3} />}
      header={
        load.state === 'ready' ? <AppText role="heading" phrase="Nuevas" weight="bold" style={styles.title} /> : null
      }
      maintainVisibleContentPosition={NEW_ROWS_SHOW}
      contentContainerStyle={{ paddingBottom }}
    />
  );
}

const styles = StyleSheet.create({ title: { paddingHorizontal: 16, paddingTop: 14, paddingBottom: 8 } });
