import type { FlashListRef } from '@shopify/flash-list';
import { useRouter } from 'expo-router';
import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBottomRoom } from '@/shell/layout/bottomRoom';
import { Page } from '@/shell/layout/Page';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { PagedList } from '@/shell/lists/PagedList';
import { useTheme } from '@/shell/theme/useTheme';
import { AdsPlacementProvider } from '@/widgets/ads/adsPlacement';
import { useOpenVideo } from '@/widgets/video-card/useOpenVideo';
import { openVideoOptions } from '@/widgets/video-options/openVideoOptions';
import type { HomeFeedRow } from './feed/homeRows';
import { HOME_HEADER_HEIGHT, HomeHeader } from './header/HomeHeader';
import { HomeTabs } from './header/HomeTabs';
import { useHeaderScroll } from './header/useHeaderScroll';
import { HomePromotionBanner } from './promotions/HomePromotionBanner';
import { HomeTop } from './screen/HomeTop';
import { useHome } from './screen/useHome';
import { rowType, VideoRow } from './screen/VideoRow';

const LEAST_TOP = 25;
/** Measured in heights of the window. */
const WIDEST_LIST = 1.3;
/** Until it has been measured. */
const TABS_HEIGHT = 58;

export const HomeScreen = memo(function HomeScreen() {
  const { theme } = useTheme();
  const { tablet, homeWidth, homeCardWidth } = useAppLayout();
  const { width, height } = useWindowDimensions();
  // On a phone that lies on its side a whole picture still fits into the window.
  const listWidth = tablet ? homeWidth : Math.min(homeWidth, height * WIDEST_LIST);
  const insets = useSafeAreaInsets();
  const bottomRoom = useBottomRoom();
  const router = useRouter();
  const home = useHome(tablet ? 2 : 1);
  const { tab, subcategory, selectTab, selectSubcategory } = home;

  const [tabsHeight, setTabsHeight] = useState(TABS_HEIGHT);
  const top = Math.max(LEAST_TOP, insets.top);
  const headerHeight = top + HOME_HEADER_HEIGHT + tabsHeight;
  const { show: showHeader, listProps, headerStyle } = useHeaderScroll(headerHeight, home.onPersonScrolls);

  const measureTabs = useCallback(({ nativeEvent }: LayoutChangeEvent) => {
    setTabsHeight(Math.ceil(nativeEvent.layout.height));
  }, []);

  const changeTab = useCallback(
    (label: string) => {
      if (label === 'Shorts') router.push({ pathname: '/shorts/[id]', params: { id: 'feed' } });
      else if (label !== tab) {
        selectTab(label);
        showHeader();
      }
    },
    [router, tab, selectTab, showHeader],
  );
  const list = useRef<FlashListRef<HomeFeedRow>>(null);
  const changeSubcategory = useCallback(
    (value: string) => {
      selectSubcategory(value);
      showHeader();
    },
    [selectSubcategory, showHeader],
  );
  // The list keeps its first visible row in place, also when that lies far down among the new ones. So a row has another
  // key in each subcategory, and the list goes to its top once the new rows are there.
  const keyOf = useCallback((row: HomeFeedRow) => `${subcategory} ${row.id}`, [subcategory]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs after each change of the subcategory.
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [subcategory]);
  const openVideo = useOpenVideo();
  const renderRow = useCallback(
    ({ item }: { item: HomeFeedRow }) => (
      <VideoRow
        item={item}
        columnWidth={homeCardWidth}
        onMore={openVideoOptions}
        onOpenVideo={openVideo}
        onBrowse={changeTab}
      />
    ),
    [homeCardWidth, openVideo, changeTab],
  );

  return (
    <Page>
      <Animated.View
        pointerEvents="box-none"
        // Keep the header visible while it has keyboard focus.
        onFocus={showHeader}
        style={[styles.header, { paddingTop: top, width: homeWidth, backgroundColor: theme.background }, headerStyle]}
      >
        <HomeHeader />
        <View onLayout={measureTabs}>
          <HomeTabs selectedTab={tab} onTabChange={changeTab} />
        </View>
      </Animated.View>
      <AdsPlacementProvider allowAds={home.adsAllowed}>
        <PagedList
          key={home.listKey}
          ref={list}
          load={home.load}
          keyOf={keyOf}
          getItemType={rowType}
          renderItem={renderRow}
          header={<HomeTop home={home} onSelectSubcategory={changeSubcategory} onBrowse={changeTab} />}
          empty={null}
          refresh={() => home.refresh(true)}
          indicatorOffset={headerHeight}
          onEndReachedThreshold={0.8}
          showsVerticalScrollIndicator={false}
          overScrollMode="never"
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={{
            // Without it a browser draws the texts of each card in layers of their own.
            backgroundColor: theme.background,
            paddingTop: headerHeight,
            paddingBottom: bottomRoom + 28,
            paddingHorizontal: (width - listWidth) / 2,
          }}
          {...listProps}
        />
      </AdsPlacementProvider>
      <HomePromotionBanner
        enabled={home.adsAllowed && (tab === 'Para ti' || tab === 'Korvex')}
        inviteEnabled={tab === 'Para ti'}
      />
      {/* Keeps the status bar readable while the header is hidden. */}
      <View style={[styles.statusBar, { height: insets.top, backgroundColor: theme.background }]} />
    </Page>
  );
});

const styles = StyleSheet.create({
  statusBar: { position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0 },
  header: { position: 'absolute', zIndex: 1, top: 0, alignSelf: 'center' },
});
