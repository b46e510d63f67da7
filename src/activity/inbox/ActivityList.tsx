import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import type { ActivityItem } from '@/services/activity/activityItem';
import { useBottomRoom } from '@/shell/layout/bottomRoom';
import { LiveList } from '@/shell/lists/LiveList';
import { AppText } from '@/shell/text/AppText';
import { ActivityEmpty } from './ActivityEmpty';
import { ActivityRow } from './ActivityRow';
import { ActivitySkeleton } from './ActivitySkeleton';
import type { Filter } from './filters';
import { useInbox } from './useInbox';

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
    <LiveList
      key={filter.id}
      load={load}
      keyOf={({ id }) => id}
      renderItem={renderItem}
      empty={null}
      loading={<ActivitySkeleton count={3} />}
      header={
        load.state === 'ready' ? <AppText role="heading" phrase="Nuevas" weight="bold" style={styles.title} /> : null
      }
      contentContainerStyle={{ paddingBottom }}
    />
  );
}

const styles = StyleSheet.create({ title: { paddingHorizontal: 16, paddingTop: 14, paddingBottom: 8 } });
