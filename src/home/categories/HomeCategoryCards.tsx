/*
 * Shows the categories of the selected tab as a strip of cards that scrolls sideways. When the
 * strip's content gets its size, it jumps to the chosen card. Scrolling records the offset and
 * whether the end is near, and these two decide where the arrow button leads and whether it is
 * shown.
 */
import { memo, useRef, useState } from 'react';
import { type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { hasMouse } from '@/platform/input/mouse';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { SideScroller } from '@/shell/lists/SideScroller';
import { CATEGORY_CARD_WIDTH, CategoryCard } from './CategoryCard';
import { categoryCardsOf, isSameCategory } from './categoryCards';

interface HomeCategoryCardsProps {
  selectedTab: string;
  selectedSubcategory: string | null;
  onSelectSubcategory: (value: string) => void;
}

const GAP = 10;
/**
 * Three cards with their gaps: 3 * 118 = 354.
 */
const STEP = 3 * (CATEGORY_CARD_WIDTH + GAP);
const START = 14;
const END = 30;
const NEAR_END = 12;

/**
 * Draws nothing for a tab without cards.
 */
export const HomeCategoryCards = memo(function HomeCategoryCards(props: HomeCategoryCardsProps) {
  const { selectedTab, selectedSubcategory, onSelectSubcategory } = props;
  useUiLanguage();
  const strip = useRef<ScrollViewInstance>(null);
  // A ref, because the offset changes with every scroll event and is needed only when the arrow is
  // pressed; as state it would render the strip each time.
  const offset = useRef(0);
  const [isAtEnd, setIsAtEnd] = useState(false);
  const { homeWidth } = useAppLayout();
  const cards = categoryCardsOf(selectedTab);
  // The chosen card is in sight also when the list has been built anew.
  const revealChosen = () => {
    const chosen = cards.findIndex(({ value }) => isSameCategory(value, selectedSubcategory));
    // Brings the card near the middle. With a width of 390, the card at index 5 gives 590 - 141 =
    // 449. The first cards give a negative number, as does no match, where the index is -1, and
    // the strip then stays where it is.
    const x = chosen * (CATEGORY_CARD_WIDTH + GAP) - (homeWidth - CATEGORY_CARD_WIDTH) / 2;
    if (x > 0) strip.current?.scrollTo({ x, animated: false });
  };
  // With a width of 390, three cards need 14 + 354 = 368 and fit; four need 486, so the arrow may
  // appear.
  const fits = START + cards.length * (CATEGORY_CARD_WIDTH + GAP) <= homeWidth;
  // Stands after the hooks, which must run in the same order whether there are cards or not.
  if (cards.length === 0) return null;
  return (
    <View style={styles.frame}>
      <SideScroller
        ref={strip}
        scrollEventThrottle={16}
        onContentSizeChange={revealChosen}
        onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
          offset.current = contentOffset.x;
          // Stopping a little short still counts as the end: with content 1000 wide and 390 in
          // view, the arrow goes from an offset of 598 on.
          setIsAtEnd(contentOffset.x + layoutMeasurement.width >= contentSize.width - NEAR_END);
        }}
        contentContainerStyle={styles.cards}
      >
        {cards.map((card) => (
          <CategoryCard
            key={card.id}
            card={card}
            selected={isSameCategory(card.value, selectedSubcategory)}
            onPress={onSelectSubcategory}
          />
        ))}
      </SideScroller>
      {/* For a mouse the scroller has its own. */}
      {!fits && !isAtEnd && !hasMouse() && (
        <Tap
          label={uiText('Más categorías')}
          onPress={() => strip.current?.scrollTo({ x: offset.current + STEP })}
          pressedStyle={styles.pressed}
          style={styles.next}
        >
          <Icon name="chevron-forward" size={20} color="#111111" />
        </Tap>
      )}
    </View>
  );
});

/**
 * The arrow lies over the strip instead of beside it. At 57 from the top and 36 high, it sits
 * close to the middle of a card 148 high, so a new card height needs a new top here.
 */
const styles = StyleSheet.create({
  frame: { marginTop: 10, marginBottom: 14 },
  cards: { gap: GAP, paddingLeft: START, paddingRight: END },
  next: {
    position: 'absolute',
    top: 57,
    right: 8,
    width: 36,
    height: 36,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#E5E7EB',
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
  },
  pressed: { opacity: 0.72, transform: [{ scale: 0.95 }] },
});
