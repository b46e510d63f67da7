import { StyleSheet, View } from 'react-native';
import { useExternalVideo } from '@/playback/ExternalVideoProvider';
import { AdVideoCard } from '@/widgets/ads/AdVideoCard';
import { useOwnAdsAllowed } from '@/widgets/ads/adsPlacement';

/** An ad of the watch screen. Each video gets a new one, and none is held while the app is in the background. */
export function DiscreetAd() {
  const { item, active } = useExternalVideo();
  if (!useOwnAdsAllowed(active)) return null;
  return (
    <View style={styles.frame}>
      <AdVideoCard key={item?.id} variant="row" />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { marginHorizontal: 18, marginBottom: 16 } });
