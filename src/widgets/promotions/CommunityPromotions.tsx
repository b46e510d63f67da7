import { StyleSheet, View } from 'react-native';
import type { PromotionCampaign } from '@/services/promotions/promotions';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { PromotionCard } from './PromotionCard';

const MOST_CARDS = 6;
/** Of the title and the first card. */
const INDENT = 4;

interface Props {
  items: readonly PromotionCampaign[];
  /** The feed's margin. The strip runs on through it, to the edges of the page. */
  margin: number;
}

/** A strip of running campaigns. Without any it takes no room. */
export function CommunityPromotions({ items, margin }: Props) {
  if (items.length === 0) return null;
  return (
    <View style={styles.section}>
      <AppText phrase="Promociones de la comunidad" role="heading" variant="heading" style={styles.title} />
      <SideScroller
        style={{ marginHorizontal: -margin }}
        contentContainerStyle={[styles.cards, { paddingHorizontal: margin + INDENT }]}
      >
        {items.slice(0, MOST_CARDS).map((item) => (
          <PromotionCard key={item.id} item={item} style={styles.slot} />
        ))}
      </SideScroller>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  title: { paddingHorizontal: INDENT },
  cards: { gap: 12 },
  slot: { width: 280 },
});
