import { useMemo } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isPhotoContent, isShortContent } from '@/services/contentKinds';
import { VeskToast } from '@/shell/feedback/VeskToast';
import { aboveTabBar } from '@/shell/layout/tabBarMetrics';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import type { Load } from '@/shell/lists/load';
import { PagedList } from '@/shell/lists/PagedList';
import { useTheme } from '@/shell/theme/useTheme';
import { VideoPair } from './cards/VideoPair';
import { useFavoriteCategory } from './feed/favouriteCategory';
import { applyLiveSpotlight, buildHomeFeedRows, type HomeFeedRow } from './feed/homeRows';
import { useHomeFeed } from './feed/useHomeFeed';
import { HomeVideoItem } from './HomeVideoItem';
import { useHomeOptions } from './useHomeOptions';

export function HomeScreen() {
  const { theme } = useTheme();
  const { tablet, homeCardWidth } = useAppLayout();
  const { top, bottom } = useSafeAreaInsets();
  const { openOptions, toast } = useHomeOptions();
  const feed = useHomeFeed(useFavoriteCategory());
  const { videos, loading, loadingMore, hasMore, loadMore, refreshFeed, contentError } = feed;
  const columns = tablet ? 2 : 1;
  const rows = useMemo(() => {
    const shown = videos.filter((item) => !isShortContent(item) && !isPhotoContent(item));
    return applyLiveSpotlight(buildHomeFeedRows(shown, 'Para ti', columns, false), true, columns);
  }, [videos, columns]);
  const load = useMemo<Load<HomeFeedRow>>(() => {
    if (rows.length === 0 && loading) return { state: 'loading' };
    if (rows.length === 0 && contentError)
      return { state: 'error', retry: () => refreshFeed(true), message: contentError };
    return {
      state: 'ready',
      items: rows,
      more: hasMore ? loadMore : undefined,
      next: loadingMore ? 'loading' : undefined,
    };
  }, [rows, loading, loadingMore, hasMore, loadMore, refreshFeed, contentError]);
  return (
    <View style={{ flex: 1, backgroundColor: theme.background }}>
      <PagedList
        load={load}
        refresh={() => refreshFeed(true)}
        keyOf={(row) => row.id}
        getItemType={(row) => row.kind}
        renderItem={({ item }) => {
          if (item.kind === 'video') return <HomeVideoItem video={item.video} onMore={openOptions} />;
          if (item.kind !== 'video-pair') return null;
          return <VideoPair videos={item.videos} columnWidth={homeCardWidth} onMore={openOptions} />;
        }}
        contentContainerStyle={{ paddingTop: top + 8, paddingBottom: aboveTabBar(bottom) + 12 }}
        empty="No hay contenido disponible para este filtro ahora."
      />
      <VeskToast {...toast} />
    </View>
  );
}
