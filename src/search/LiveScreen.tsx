import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useExternalContent } from '@/home/feed/useExternalContent';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { Tabs } from '@/shell/controls/Tabs';
import { Page, usePageBottom } from '@/shell/layout/Page';
import { PagedList } from '@/shell/lists/PagedList';
import { LOADING, type Load } from '@/state/load';
import { ContentStatus } from '@/widgets/ContentStatus';
import { ExternalContentCard } from '@/widgets/video-card/ExternalContentCard';

const TABS = ['En vivo', 'Clips', 'Gaming'].map((label) => ({ key: label, label }));

/** Live streams and clips of outside providers. */
export function LiveScreen() {
  const [tab, setTab] = useState('En vivo');
  const { items, providers, error, loading, loadingMore, moreFailed, hasMore, refresh, loadMore } =
    useExternalContent(tab);
  const next = loadingMore ? 'loading' : moreFailed ? 'error' : undefined;
  const load: Load<ExternalContentItem> = loading
    ? LOADING
    : { state: 'ready', items, more: hasMore ? loadMore : undefined, next };
  const isEmpty = items.length === 0 && !hasMore;
  const status = (
    <ContentStatus providers={providers} error={error} loading={false} empty={isEmpty} onRetry={refresh} />
  );
  // A refresh empties the list, whose own loader then shows until it has ended.
  const pull = async () => {
    if (!loading) refresh();
  };
  return (
    <Page title="Directos y clips">
      <View style={styles.column}>
        <Tabs tabs={TABS} chosen={tab} onChoose={setTab} />
        <PagedList
          key={tab}
          load={load}
          refresh={pull}
          keyOf={(item) => item.id}
          renderItem={renderCard}
          header={loading ? null : status}
          empty={null}
          onEndReachedThreshold={0.5}
          contentContainerStyle={{ paddingBottom: usePageBottom() }}
        />
      </View>
    </Page>
  );
}

function renderCard({ item }: { item: ExternalContentItem }) {
  return <ExternalContentCard item={item} />;
}

const styles = StyleSheet.create({
  column: { flex: 1, alignSelf: 'center', width: '100%', maxWidth: 760, paddingTop: 4 },
});
