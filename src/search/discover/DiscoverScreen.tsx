import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { IconButton } from '@/shell/controls/IconButton';
import { Tabs } from '@/shell/controls/Tabs';
import { Tap } from '@/shell/controls/Tap';
import type { EmptyStateProps } from '@/shell/feedback/EmptyState';
import { Page, usePageBottom } from '@/shell/layout/Page';
import { PagedList } from '@/shell/lists/PagedList';
import { AppText } from '@/shell/text/AppText';
import { ContentStatus } from '@/widgets/ContentStatus';
import { ExternalContentCard } from '@/widgets/video-card/ExternalContentCard';
import { useOpenVideo } from '@/widgets/video-card/useOpenVideo';
import { openVideoOptions } from '@/widgets/video-options/openVideoOptions';
import { GRID_PADDING, GridCell } from '../GridCell';
import { DiscoverFilters } from './DiscoverFilters';
import { DiscoverGridCard } from './DiscoverGridCard';
import type { SortMode } from './discoverOrder';
import { DISCOVER_TABS } from './discoverTabs';
import { type DiscoverItem, useDiscover } from './useDiscover';

export function DiscoverScreen() {
  const t = useKeyedText();
  const router = useRouter();
  const openVideo = useOpenVideo();
  const [tab, setTab] = useState('Todo');
  const [sort, setSort] = useState<SortMode>('recent');
  const { load, external, refresh } = useDiscover(tab, sort);
  const { providers, error, loading, loadingMore, hasMore } = external;
  const isShown = load.state !== 'loading';

  const renderItem = useCallback(
    ({ item }: { item: DiscoverItem }) => (
      <GridCell>
        {'source' in item ? (
          <ExternalContentCard item={item} compact />
        ) : (
          <DiscoverGridCard video={item} onPress={openVideo} onMore={openVideoOptions} />
        )}
      </GridCell>
    ),
    [openVideo],
  );
  const header = (
    <View style={styles.header}>
      <Tabs tabs={DISCOVER_TABS} chosen={tab} onChoose={setTab} />
      <DiscoverFilters sort={sort} onChangeSort={setSort} />
      <ContentStatus providers={providers} error={error} loading={loading} empty={false} onRetry={external.refresh} />
    </View>
  );
  const empty: EmptyStateProps = {
    icon: 'compass-outline',
    title: asWritten(t('discover_empty_title')),
    text: asWritten(t('discover_empty_subtitle')),
  };

  return (
    <Page
      title="Descubre más"
      subtitle="Explora videos recomendados para ti"
      fallback="/"
      end={<IconButton icon="search-outline" label="Buscar" onPress={() => router.push('/search')} filled />}
    >
      <PagedList
        load={load}
        refresh={refresh}
        numColumns={2}
        keyOf={(item) => item.id}
        getItemType={(item) => ('source' in item ? 'external' : 'own')}
        renderItem={renderItem}
        header={isShown ? header : null}
        empty={loading ? null : empty}
        footer={isShown && hasMore ? <MoreButton busy={loadingMore} onPress={external.loadMore} /> : null}
        // Otherwise the list would scroll after its first card when the order changes.
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={{ paddingHorizontal: GRID_PADDING, paddingBottom: usePageBottom() }}
      />
    </Page>
  );
}

function MoreButton({ busy, onPress }: { busy: boolean; onPress: () => unknown }) {
  const phrase = busy ? 'Cargando…' : 'Ver más contenido';
  return (
    <Tap label={uiText(phrase)} busy={busy} onPress={onPress} style={styles.more}>
      <AppText phrase={phrase} weight="bold" color="accent" />
    </Tap>
  );
}

const styles = StyleSheet.create({
  header: { marginHorizontal: -GRID_PADDING, paddingTop: 4 },
  more: { alignSelf: 'center', paddingHorizontal: 20, paddingVertical: 12 },
});
