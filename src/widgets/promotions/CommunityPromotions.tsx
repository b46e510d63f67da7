import { StyleSheet, View } from 'react-native';
import { usePromotions } from '@/services/promotions/promotions';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { PromotionCard } from './PromotionCard';

const MOST_CARDS = 6;

/** A strip of running campaigns. Without any, and when they can't be loaded, it takes no room. */
export function CommunityPromotions() {
  const load = useSafeLoad(usePromotions());
  if (load.state !== 'ready' || load.items.length === 0) return null;
  return (
    <View style={styles.section}>
      <AppText phrase="Promociones de la comunidad" role="heading" variant="heading" style={styles.title} />
      <SideScroller contentContainerStyle={styles.strip}>
        {load.items.slice(0, MOST_CARDS).map((item) => (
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
