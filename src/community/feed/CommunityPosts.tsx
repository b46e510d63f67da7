/*
 * Shows the community feed, for everybody followed or for one chosen author. `useCommunityFeed`
 * gives the load and the actions, `buildCommunityFeedRows` turns its items into rows with or
 * without ads, and `FeedRow` draws them. The promotions in the header are a second source, held
 * back until the feed has left its loading state. Until then a cover with placeholders lies over
 * the list, which is already mounted but inert.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { useRouter } from 'expo-router';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { InertView } from '@/platform/window/InertView';
import { isKorvexContent } from '@/services/content/contentKinds';
import type { EmptyStateProps } from '@/shell/feedback/EmptyState';
import { useBottomRoom } from '@/shell/layout/bottomRoom';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { PagedList } from '@/shell/lists/PagedList';
import { useRowsInPlace } from '@/shell/lists/useRowsInPlace';
import { useTheme } from '@/shell/theme/useTheme';
import { mapLoad } from '@/state/load';
import { useOwnAdsAllowed } from '@/widgets/ads/adsPlacement';
import { PostSkeleton } from '../card/PostSkeleton';
import { Skeletons } from '../Skeleton';
import { type FeedAuthor, FeedHeader } from './FeedHeader';
import { FeedRow, rowType } from './FeedRow';
import { feedMargin } from './feedMargin';
import { buildCommunityFeedRows, type CommunityFeedRow } from './feedRows';
import { useCommunityFeed } from './useCommunityFeed';
import { useFeedPromotions } from './useFeedPromotions';

/**
 * Shared by the separators, the placeholders, the top of the cover and the room below the last
 * row, so placeholders and posts keep the same rhythm.
 */
const GAP = 12;

/** The posts and videos of the user and of the people they follow, the newest first. */
export function CommunityPosts() {
  useUiLanguage();
  const router = useRouter();
  const { theme } = useTheme();
  const { tablet } = useAppLayout();
  const list = useRef<FlashListRef<CommunityFeedRow>>(null);
  // Undefined stands for everybody followed. Choosing an author changes what `useCommunityFeed` is
  // asked for, and `showAll` returns to the whole feed.
  const [author, setAuthor] = useState<FeedAuthor>();
  const showAll = () => setAuthor(undefined);
  // The scroll handler reports whether the list is still at or above its first row, with the
  // header's height as the limit. A reader further down has passed that point.
  const { noteTop, maintainVisibleContentPosition } = useRowsInPlace(list);

  const { load, refresh, actions } = useCommunityFeed(author?.uid, showAll);
  // A feed that starts over, as after another tab, does so at its top.
  useEffect(() => {
    // The jump isn't animated, as the old rows are gone and there is nothing to scroll past.
    if (load.state === 'loading') list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [load.state]);
  const promotions = useFeedPromotions(load.state !== 'loading');
  // The header shows together with the first posts. Before them, it would push their placeholders down.
  const [isCovered, setCovered] = useState(true);
  // Setting state while rendering makes React start over before it draws the children, so no frame
  // shows the cover over loaded posts. The `isCovered` test stops this from looping. The cover
  // goes on failure too and doesn't return: a later load shows its placeholders inside the list,
  // below the header.
  if (isCovered && load.state !== 'loading') setCovered(false);
  // A single item that fails the check passes false for the whole feed. `every` is true for an
  // empty list, so a ready feed without posts passes true.
  const adsAllowed = useOwnAdsAllowed(load.state === 'ready' && load.items.every(isKorvexContent));
  // Keeps the same rows through renders that change neither the load nor the ads, such as the
  // lifting of the cover.
  const rows = useMemo(() => mapLoad(load, (items) => buildCommunityFeedRows(items, adsAllowed)), [load, adsAllowed]);
  // Also true while a further page is being read, when the load itself is already "ready".
  const isLoading = load.state === 'loading' || (load.state === 'ready' && load.next === 'loading');
  // A stable function spares the rows a new render when only this component's state changes.
  const renderItem = useCallback(
    ({ item }: { item: CommunityFeedRow }) => <FeedRow row={item} actions={actions} />,
    [actions],
  );

  const paddingHorizontal = feedMargin(tablet);
  // Used in one place at a time: in the cover at first, and later in the list's own loading slot,
  // which holds an empty view while covered.
  const placeholders = (
    <Skeletons style={styles.skeletons}>
      <PostSkeleton />
    </Skeletons>
  );
  return (
    <View style={styles.feed}>
      <InertView inert={isCovered}>
        <PagedList
          ref={list}
          load={rows}
          refresh={() => {
            // Starts alongside the posts without being waited for. Only the feed's own refresh is
            // returned to the list.
            promotions.refresh();
            return refresh();
          }}
          keyOf={(row) => row.feedId}
          getItemType={rowType}
          renderItem={renderItem}
          ItemSeparatorComponent={Gap}
          onScroll={({ nativeEvent }) =>
            noteTop(nativeEvent.contentOffset.y <= (list.current?.getFirstItemOffset() ?? 0))
          }
          maintainVisibleContentPosition={maintainVisibleContentPosition}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingHorizontal, paddingBottom: useBottomRoom() + GAP }}
          header={
            <FeedHeader
              promotions={promotions.items}
              isShown={promotions.areSettled}
              isFeedLoading={isLoading}
              author={author}
              onChooseAuthor={setAuthor}
            />
          }
          loading={isCovered ? <View /> : placeholders}
          empty={author ? nothingBy(author, showAll) : nothingYet(() => router.push('/search'))}
        />
      </InertView>
      {isCovered && (
        <View style={[styles.cover, { paddingHorizontal, backgroundColor: theme.background }]}>{placeholders}</View>
      )}
    </View>
  );
}

/**
 * For a chosen author without posts. The text is translated here because the name has to be put
 * into it, and the action lifts the filter.
 */
function nothingBy({ name }: FeedAuthor, onShowAll: () => void): EmptyStateProps {
  return {
    icon: 'videocam-outline',
    title: 'Sin contenido disponible',
    text: uiText('{{value0}} no tiene contenido disponible en este feed.', { value0: name }),
    action: { title: 'Ver todos los seguidos', onPress: onShowAll },
  };
}

/**
 * For an empty feed with no author chosen, where there is no filter to lift, so the action leads
 * to the search.
 */
function nothingYet(onDiscover: () => void): EmptyStateProps {
  return {
    icon: 'people-outline',
    title: 'Aún no hay contenido',
    text: 'Cuando las personas que sigues publiquen videos o compartan contenido, aparecerá aquí.',
    action: { title: 'Descubrir creadores', onPress: onDiscover },
  };
}

/**
 * Declared outside the component because a function made at each render would be a new type to
 * React, and every separator would be mounted again.
 */
function Gap() {
  return <View style={styles.gap} />;
}

/**
 * The cover fills the feed's box and clips placeholders that are taller than it.
 */
const styles = StyleSheet.create({
  feed: { flex: 1 },
  cover: { position: 'absolute', inset: 0, overflow: 'hidden', paddingTop: GAP },
  gap: { height: GAP },
  skeletons: { gap: GAP },
});
