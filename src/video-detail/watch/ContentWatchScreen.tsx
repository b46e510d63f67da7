/*
 * Lays out the information, ad and recommendations of a video around an empty band that the
 * floating player covers. The item, sections, error and transition come from the shared external
 * player, and the layout's full frame says where the band lies. Phones get the recommendations as
 * rails in the scrolling column, tablets as a sidebar beside it. The same transition value fades
 * and lowers the whole page.
 */
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useExternalVideo } from '@/playback/ExternalVideoProvider';
// The player's code comes with the page.
import '@/playback/external/ExternalVideoLayer';
import { useExternalLayout } from '@/playback/external/useExternalLayout';
import { EXTERNAL_TOOLBAR_HEIGHT } from '@/playback/frames';
import { hasYouTubeContent } from '@/services/content/contentKinds';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { useTheme } from '@/shell/theme/useTheme';
import { AdsPlacementProvider } from '@/widgets/ads/adsPlacement';
import { DiscreetAd } from './DiscreetAd';
import { RecommendationRails } from './RecommendationRails';
import { RecommendationSidebar } from './RecommendationSidebar';
import { useWatchedItem } from './useWatchedItem';
import { WatchInformation } from './WatchInformation';
import { WatchFailed, WatchLoading } from './watchNotices';

/** How far the page has sunk when the player is minimised, as a share of the window's height. */
const SINK = 0.4;

/** The page of an outside video. It draws no player: the external layer floats over the band at its top. */
export function ContentWatchScreen({ id }: { id: string }) {
  const { theme } = useTheme();
  const { item, sections, error, transition, open } = useExternalVideo();
  const select = useWatchedItem(id);
  const { tablet, gap, sidebarWidth } = useAppLayout();
  const { full } = useExternalLayout();
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();

  // Judged over the watched video and the entries of every section. The bare id is included so
  // that there is something to judge while item is still null.
  const allowAds = !hasYouTubeContent([{ id }, item, ...sections.flatMap(({ items }) => items)]);

  // Maps the player's transition, 0 at full size and 1 when minimised, onto another range. In a
  // window 800 high the page ends 320 lower and invisible; halfway it is 160 lower at half
  // opacity.
  const follow = (from: number, to: number) => transition.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const motion = { opacity: follow(1, 0), transform: [{ translateY: follow(0, SINK * height) }] };
  // The padding starts the column at the player's own corner. With the band of the player's height
  // plus the toolbar, this keeps the text clear of the floating layer, so both must follow the
  // same frame.
  const place = { paddingTop: full.y, paddingLeft: full.x, gap, backgroundColor: theme.background };
  return (
    <Animated.View style={[styles.page, place, motion]}>
      <View style={{ width: full.width }}>
        <View style={{ height: full.height + EXTERNAL_TOOLBAR_HEIGHT }} />
        {/* Another video starts at the top, with its description folded. */}
        <ScrollView
          key={id}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: bottom + 32 }}
        >
          {error !== null && <WatchFailed error={error} onRetry={() => open(id, { retry: true })} />}
          {!item && error === null && <WatchLoading />}
          {item && <WatchInformation item={item} />}
          <AdsPlacementProvider allowAds={allowAds}>
            {item && <DiscreetAd />}
            {item && !tablet && <RecommendationRails bodyWidth={full.width} onSelect={select} />}
          </AdsPlacementProvider>
        </ScrollView>
      </View>
      {tablet && (
        <View style={{ width: sidebarWidth }}>
          <RecommendationSidebar onSelect={select} />
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, flexDirection: 'row' } });
