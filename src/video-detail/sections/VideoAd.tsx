import { StyleSheet, View } from 'react-native';
import type { ContentItem } from '@/services/content/contentItem';
import { isKorvexContent } from '@/services/content/contentKinds';
import type { Load } from '@/state/load';
import { AdVideoCard } from '@/widgets/ads/AdVideoCard';
import { useOwnAdsAllowed } from '@/widgets/ads/adsPlacement';

const LOAD_DELAY_MS = 1800;

/** The ad below the description. It shows only on a page that holds nothing but the app's own content. */
export function VideoAd({ video, related }: { video: ContentItem; related: Load<ContentItem> }) {
  const isOwnPage = related.state !== 'loading' && [video, ...itemsOf(related)].every(isKorvexContent);
  if (!useOwnAdsAllowed(isOwnPage)) return null;
  return (
    <View style={styles.frame}>
      <AdVideoCard variant="row" loadDelayMs={LOAD_DELAY_MS} />
    </View>
  );
}

const itemsOf = (load: Load<ContentItem>) => (load.state === 'ready' ? load.items : []);

const styles = StyleSheet.create({ frame: { marginHorizontal: 16, marginTop: 16 } });
