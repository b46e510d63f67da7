import { StyleSheet, View } from 'react-native';
import type { PromotionCampaign } from '@/services/promotions/promotions';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { PromotionCard } from './PromotionCard';

const MOST_CARDS = 6;

/** A strip of running campaigns. Without any it takes no room. */
export function CommunityPromotions({ items }: { items: readonly PromotionCampaign[] }) {
  if (items.length === 0) return null;
  return (
    <View style={styles.section}>
      <AppText phrase="Promociones de la comunidad" role="heading" variant="heading" style={styles.title} />
      <SideScroller contentContainerStyle={styles.strip}>
        {items.slice(0, MOST_CARDS).map((item) => (
          <PromotionCard key={item.id} item={item} style={styles.slot} />
        ))}
      </SideScroller>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  title: { paddingHorizontal: 4 },
  strip: { gap: 12 },
  slot: { width: 280 },
});
