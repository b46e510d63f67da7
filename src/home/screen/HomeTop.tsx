import { StyleSheet, View } from 'react-native';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { AppText } from '@/shell/text/AppText';
import { ContentStatus } from '@/widgets/ContentStatus';
import { HomeCategoryCards } from '../categories/HomeCategoryCards';
import { CONTENT_FAILED } from '../feed/useExternalContent';
import { HomeFootball } from '../football/HomeFootball';
import { HomeSkeleton } from './HomeSkeleton';
import type { Home } from './useHome';

interface HomeTopProps {
  home: Home;
  onSelectSubcategory: (value: string) => void;
  onBrowse: (tab: string) => void;
}

/** What stands above the rows of the home list, and in their place while there are none. */
export function HomeTop({ home, onSelectSubcategory, onBrowse }: HomeTopProps) {
  const { feed, tab, subcategory, isEmpty, setHasLiveMatch } = home;
  useUiLanguage();
  const { loading, loadingMore, moreFailed, externalLoading, musicError } = feed;
  const isFirstLoad = loading && feed.videos.length === 0;
  const mayStillCome = isEmpty && (loading || loadingMore);
  return (
    <View>
      {tab !== 'Deportes' && (
        <HomeCategoryCards
          selectedTab={tab}
          selectedSubcategory={subcategory}
          onSelectSubcategory={onSelectSubcategory}
        />
      )}
      {!isFirstLoad && <HomeFootball tab={tab} onBrowse={onBrowse} onLiveChange={setHasLiveMatch} />}
      <ContentStatus
        providers={feed.contentProviders}
        error={feed.contentError ?? (isEmpty && moreFailed ? CONTENT_FAILED : null)}
        loading={!isFirstLoad && (externalLoading || mayStillCome)}
        empty={isEmpty && !loading}
        onRetry={() => feed.refreshFeed(true)}
      />
      {tab === 'Música' && musicError && (
        <AppText phrase={musicError} variant="note" color="secondaryText" style={styles.note} />
      )}
      {isFirstLoad && <HomeSkeleton />}
    </View>
  );
}

const styles = StyleSheet.create({
  note: { paddingHorizontal: 16, paddingBottom: 12 },
});
