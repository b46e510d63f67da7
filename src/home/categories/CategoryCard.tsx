/*
 * Draws one category as a picture card that can be pressed and shows whether it is chosen. The
 * layers lie in the order they are written: the picture, a veil that darkens all of it, a darker
 * band under the title, and the marks in the upper corners. The card keeps no state: the parent
 * says whether it is selected, and a press hands the card's value back.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import type { CategoryCard as Card } from './categoryCards';

interface CategoryCardProps {
  card: Card;
  selected: boolean;
  /**
   * Receives the card's value, not its title. The value may be an empty string, so a receiver
   * mustn't take that for a missing one.
   */
  onPress: (value: string) => void;
}

/**
 * The strip of cards works out its scroll positions from this width, so the style below has to
 * keep using it.
 */
export const CATEGORY_CARD_WIDTH = 108;

/**
 * Memoised: it renders again when the card object, the selection or onPress changes, so a parent
 * should pass the same function each time.
 */
export const CategoryCard = memo(function CategoryCard({ card, selected, onPress }: CategoryCardProps) {
  // The result isn't needed. The call is there to render the card again when the language changes,
  // which its props don't show.
  useUiLanguage();
  const { title, value, image } = card;
  // The grid mark on the left belongs to the card with the empty value, the check on the right to
  // the chosen one. They sit in different corners because one card can have both.
  return (
    <Tap
      label={uiText(title)}
      aria-pressed={selected}
      onPress={() => onPress(value)}
      pressedStyle={styles.pressed}
      style={[styles.card, selected && styles.selected]}
    >
      <Picture source={image} style={styles.picture} />
      <View style={styles.veil} />
      <View style={styles.band}>
        <AppText
          phrase={title}
          numberOfLines={2}
          variant="callout"
          weight="heavy"
          color="onFill"
          style={styles.title}
        />
      </View>
      {value === '' && (
        <View style={styles.everything}>
          <Icon name="grid-outline" size={17} color={ON_FILL} />
        </View>
      )}
      {selected && (
        <View style={styles.check}>
          <Icon name="checkmark" size={12} color={VESK_PRIMARY} />
        </View>
      )}
    </Tap>
  );
});

/**
 * The border lies inside the fixed size: a chosen card stays 108 wide while its inside shrinks
 * from 106 to 104, so its neighbours don't move. The inner radius of 13 is the card's 14 less the
 * border of 1.
 */
const styles = StyleSheet.create({
  card: {
    width: CATEGORY_CARD_WIDTH,
    height: 148,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: 14,
    backgroundColor: '#111111',
  },
  selected: { borderWidth: 2, borderColor: VESK_PRIMARY },
  pressed: { opacity: 0.84, transform: [{ scale: 0.98 }] },
  picture: { position: 'absolute', inset: 0, borderRadius: 13 },
  veil: { position: 'absolute', inset: 0, borderRadius: 13, backgroundColor: 'rgba(0, 0, 0, 0.18)' },
  band: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    paddingTop: 24,
    paddingBottom: 10,
    paddingHorizontal: 9,
    borderBottomLeftRadius: 13,
    borderBottomRightRadius: 13,
    backgroundColor: 'rgba(0, 0, 0, 0.28)',
  },
  title: {
    lineHeight: 17,
    textShadowColor: 'rgba(0, 0, 0, 0.65)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 2,
  },
  everything: {
    position: 'absolute',
    top: 9,
    left: 9,
    width: 30,
    height: 30,
    borderRadius: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(255, 255, 255, 0.35)',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.42)',
  },
  check: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 22,
    height: 22,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.25)',
  },
});
