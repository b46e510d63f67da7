/*
 * Shows one section as a heading with its total number of videos, above a horizontal list that
 * reveals them in steps. The count in state decides how much of the section reaches the list, and
 * it grows each time the end comes near, until nothing is left to add. As all cards are equally
 * wide, the list gets their positions by arithmetic.
 */
import { memo, useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { renderSideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { CARD_EXTENT, ContentCard } from './ContentCard';
import type { RelatedSection } from './relatedSections';

/**
 * With 10 videos the row shows 4, then 8, then 10: the count goes to 12, but slice stops at the
 * end of the array.
 */
const STEP = 4;
/**
 * Shared by the heading and the list's left padding, so that the first card lines up with the
 * heading.
 */
const MARGIN = 16;

/**
 * The offset begins with the padding in front of the first card: the card at index 2 starts at 16
 * + 182 * 2 = 380. A change to the left padding in styles.cards has to be made here too.
 */
const cardLayout = (_: unknown, index: number) => ({
  index,
  length: CARD_EXTENT,
  offset: MARGIN + CARD_EXTENT * index,
});

interface RowProps {
  section: RelatedSection;
  onPressVideo: (id: string) => void;
}

/** The videos of one subcategory side by side. More appear as the row is scrolled. */
export const ContentSectionRow = memo(function ContentSectionRow({
  section: { title, items },
  onPressVideo,
}: RowProps) {
  const [count, setCount] = useState(STEP);
  // Keeps the same array between renders, so the list gets new data only when the videos or the
  // count change.
  const shown = useMemo(() => items.slice(0, count), [items, count]);
  // Once this is false, both the end handler and the loader go; a section of four or fewer never
  // has them.
  const hasMore = count < items.length;
  return (
    <View>
      <View style={styles.header}>
        <View style={styles.bar} />
        <AppText role="heading" phrase={title} weight="bold" numberOfLines={1} style={styles.title} />
        <AppText variant="caption" weight="semibold" color="secondaryText">
          {items.length}
        </AppText>
      </View>
      <FlatList
        horizontal
        renderScrollComponent={renderSideScroller}
        data={shown}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <ContentCard video={item} onPressVideo={onPressVideo} />}
        getItemLayout={cardLayout}
        onEndReached={hasMore ? () => setCount(count + STEP) : undefined}
        onEndReachedThreshold={0.35}
        ListFooterComponent={hasMore ? <VeskLoader aria-hidden style={styles.loader} /> : undefined}
        initialNumToRender={STEP}
        maxToRenderPerBatch={STEP}
        updateCellsBatchingPeriod={80}
        windowSize={3}
        bounces={false}
        overScrollMode="never"
        directionalLockEnabled
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.cards}
      />
    </View>
  );
});

/**
 * The right padding of 4 and the last card's own margin of 12 add up to 16, the same space as on
 * the left.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: MARGIN,
    marginTop: 20,
    marginBottom: 10,
  },
  bar: { width: 3, height: 16, borderRadius: 2, backgroundColor: VESK_PRIMARY },
  title: { flexShrink: 1 },
  cards: { paddingLeft: MARGIN, paddingRight: 4 },
  loader: { marginTop: 37, marginHorizontal: 16 },
});
