/*
 * Shows the featured creators as a sideways rail with a header that leads to the full list. The
 * people come from useFeaturedCreators in the order to be shown, and each gets one card.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { CARD_GAP, RailHeader, RailScroller } from '../rails/railParts';
import { CREATOR_CARD_WIDTH, FeaturedCreatorCard } from './FeaturedCreatorCard';
import { useFeaturedCreators } from './useFeaturedCreators';

/** A rail of people to follow. It takes no room while it has nobody to show. */
export function FeaturedCreators() {
  const router = useRouter();
  const creators = useFeaturedCreators();
  // The hooks must stay above this return, since React needs them in the same order on each
  // render.
  if (creators.length === 0) return null;
  // One snapping step is a card and the gap after it, 168 + CARD_GAP, so a card comes to rest at
  // the start.
  return (
    <View style={styles.rail}>
      <RailHeader
        title="Creadores destacados"
        subtitle="Descubre nuevos creadores"
        onSeeAll={() => router.push('/explore/creators')}
      />
      <RailScroller
        cardWidth={CREATOR_CARD_WIDTH}
        snapToInterval={CREATOR_CARD_WIDTH + CARD_GAP}
        snapToAlignment="start"
        decelerationRate="fast"
        disableIntervalMomentum
      >
        {creators.map((creator) => (
          <FeaturedCreatorCard key={creator.uid} creator={creator} />
        ))}
      </RailScroller>
    </View>
  );
}

const styles = StyleSheet.create({ rail: { paddingTop: 8, paddingBottom: 28 } });
