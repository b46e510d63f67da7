import { FlatList, StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { renderSideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { RING_WIDTH, Ring } from './strip/Ring';
import { useStoryRings } from './strip/useStoryRings';

const FIRST_RINGS = 5;

interface StoriesSectionProps {
  /** Holds the suggestions and all but the first rings back: they read many users, which would delay the feed. */
  isFeedLoading: boolean;
  /** The feed's margin. The strip runs on through it, to the edges of the page. */
  margin: number;
  /** The author to whom the feed below is narrowed. */
  selectedAuthorId?: string;
  onSelectAuthor?: (uid: string, name: string) => void;
}

/** The strip of story rings above the community feed. */
export function StoriesSection({ isFeedLoading, margin, selectedAuthorId, onSelectAuthor }: StoriesSectionProps) {
  const { rings, isLoading, followsNobody } = useStoryRings(!isFeedLoading);
  // A ring is narrower than its place in the strip. So the first one stands below the title.
  const paddingHorizontal = margin - 2;
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <AppText phrase="Historias" role="heading" variant="heading" />
        <View style={styles.dot} />
        <AppText
          phrase={followsNobody ? 'Descubre creadores' : 'Siguiendo'}
          variant="caption"
          color="secondaryText"
          style={styles.end}
        />
      </View>
      <FlatList
        horizontal
        renderScrollComponent={renderSideScroller}
        data={isFeedLoading ? rings.slice(0, FIRST_RINGS) : rings}
        extraData={selectedAuthorId}
        keyExtractor={({ userId }) => userId}
        getItemLayout={(_, index) => ({ index, length: RING_WIDTH, offset: paddingHorizontal + index * RING_WIDTH })}
        initialNumToRender={FIRST_RINGS}
        windowSize={3}
        renderItem={({ item }) => (
          <Ring ring={item} selected={item.userId === selectedAuthorId} onSelect={onSelectAuthor} />
        )}
        ListFooterComponent={isLoading ? <VeskLoader color={VESK_PRIMARY} style={styles.loader} /> : undefined}
        style={[styles.strip, { marginHorizontal: -margin }]}
        contentContainerStyle={{ paddingHorizontal }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 4 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: VESK_PRIMARY },
  end: { marginLeft: 'auto' },
  strip: { minHeight: 110, flexGrow: 0 },
  loader: { margin: 24 },
});
