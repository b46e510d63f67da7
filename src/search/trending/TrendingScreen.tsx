/*
 * Shows the most viewed videos as a grid of two columns under a title with a flash badge. The
 * loaded list passes through useSafeLoad before the grid gets it, so the cards are drawn from that
 * result and not from the raw load.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import type { VideoRecord } from '@/records/video';
import { useListLoad } from '@/services/data/usePagedLoad';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { Icon } from '@/shell/icons/Icon';
import { Page, usePageBottom } from '@/shell/layout/Page';
import { PagedList } from '@/shell/lists/PagedList';
import { ON_FILL } from '@/shell/theme/palettes';
import { GRID_PADDING, GridCell } from '../GridCell';
import { TrendingCard } from './TrendingCard';
import { getTrendingVideos } from './trendingVideos';

export function TrendingScreen() {
  const t = useKeyedText();
  const { load } = useListLoad(['trending'], getTrendingVideos);
  const badge = (
    <LinearGradient colors={['#FFB020', '#FF5A1F']} style={styles.badge}>
      <Icon name="flash" size={18} color={ON_FILL} />
    </LinearGradient>
  );
  // useSafeLoad and usePageBottom are hooks, although they are called inside the JSX. An early
  // return above this line would change the order of hooks between renders.
  return (
    <Page title={asWritten(t('trending'))} subtitle="Videos que explotan ahora" end={badge}>
      <PagedList
        load={useSafeLoad(load)}
        numColumns={2}
        keyOf={(video) => video.id}
        renderItem={renderCard}
        empty={{ icon: 'flame-outline', title: asWritten(t('discover_empty_title')) }}
        contentContainerStyle={{ paddingHorizontal: GRID_PADDING, paddingTop: 16, paddingBottom: usePageBottom() }}
      />
    </Page>
  );
}

/**
 * Kept outside the component, so the list gets the same function at every render.
 */
function renderCard({ item }: { item: VideoRecord }) {
  return (
    <GridCell>
      <TrendingCard video={item} />
    </GridCell>
  );
}

const styles = StyleSheet.create({
  badge: { width: 34, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center' },
});
