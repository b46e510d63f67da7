import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { filterSafetyContent } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useBottomRoom } from '@/shell/layout/bottomRoom';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { PagedList } from '@/shell/lists/PagedList';
import { useTheme } from '@/shell/theme/useTheme';
import type { Load } from '@/state/load';
import { BlockedAuthors } from './BlockedAuthors';
import { CommunityAppBar } from './CommunityAppBar';
import { FeedCard } from './FeedCard';
import { type BlockedAuthor, blockedAuthors, type FeedEntry } from './feedEntry';
import { useCommunityFeed } from './useCommunityFeed';

type Row = FeedEntry | { feedId: 'blocked'; people: readonly BlockedAuthor[] };

const NOTHING_YET = {
  icon: 'people-outline',
  title: 'Aún no hay contenido',
  text: 'Cuando las personas que sigues publiquen videos o compartan contenido, aparecerá aquí.',
} as const;

export function CommunityScreen() {
  const { theme } = useTheme();
  const { tablet } = useAppLayout();
  const bottomRoom = useBottomRoom();
  const { load, refresh } = useCommunityFeed();
  const rows = useVisibleRows(load);
  return (
    <View style={[styles.screen, { backgroundColor: theme.background }]}>
      <CommunityAppBar />
      <PagedList
        load={rows}
        refresh={refresh}
        keyOf={(row) => row.feedId}
        getItemType={(row) => ('people' in row ? 'blocked' : row.videoIn ? 'video' : 'post')}
        renderItem={({ item }) =>
          'people' in item ? <BlockedAuthors people={item.people} /> : <FeedCard entry={item} />
        }
        ItemSeparatorComponent={Gap}
        contentContainerStyle={{
          padding: 12,
          paddingHorizontal: tablet ? 90 : 12,
          paddingBottom: bottomRoom + 12,
        }}
        empty={NOTHING_YET}
      />
    </View>
  );
}

/** Follows every block at once. */
function useVisibleRows(load: Load<FeedEntry>): Load<Row> {
  const safety = useSafetyPreferences();
  return useMemo(() => {
    if (load.state !== 'ready') return load;
    if (!safety.ready) return { state: 'loading' };
    const people = blockedAuthors(load.items, safety.blockedUsers);
    const blocked: Row[] = people.length > 0 ? [{ feedId: 'blocked', people }] : [];
    return { ...load, items: [...filterSafetyContent(load.items, safety), ...blocked] };
  }, [load, safety]);
}

function Gap() {
  return <View style={styles.gap} />;
}

const styles = StyleSheet.create({ screen: { flex: 1 }, gap: { height: 12 } });
