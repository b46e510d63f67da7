import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';
import { AdDetails, type AdLayoutProps, AdPlaceholder, SponsoredTag } from './adParts';

export function FeedAd({ ad }: AdLayoutProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.frame, { borderColor: theme.border }]}>
      {ad ? (
        <ad.Container>
          <View style={styles.inset}>
            <SponsoredTag />
            <ad.Media style={styles.media} />
          </View>
          <AdDetails ad={ad} />
        </ad.Container>
      ) : (
        <AdPlaceholder style={styles.placeholder} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    marginBottom: 18,
    paddingTop: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  inset: { paddingHorizontal: 12 },
  media: { width: '100%', height: 218, borderRadius: 14, overflow: 'hidden' },
  // As high as a usual ad, so that the list hardly moves when it arrives.
  placeholder: { height: 390, marginHorizontal: 12, marginBottom: 12, borderRadius: 12 },
});
