import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';
import { AdDetails, type AdLayoutProps, AdPlaceholder, SponsoredTag } from './adParts';

const WIDE_WINDOW = 600;

export function HeroAd({ ad }: AdLayoutProps) {
  const { theme } = useTheme();
  const isWide = useWindowDimensions().width >= WIDE_WINDOW;
  const mediaSize = [styles.media, isWide && styles.capped];
  return (
    <View style={styles.frame}>
      {ad ? (
        <>
          <SponsoredTag small />
          <View style={[styles.card, { borderColor: theme.border }]}>
            <ad.Container>
              <ad.Media style={mediaSize} />
              <AdDetails ad={ad} compact />
            </ad.Container>
          </View>
        </>
      ) : (
        <AdPlaceholder loaderSize={40} style={[mediaSize, styles.placeholder]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { paddingHorizontal: 12, paddingTop: 14 },
  card: { overflow: 'hidden', borderRadius: 16, borderWidth: StyleSheet.hairlineWidth },
  // The least width keeps the cap from narrowing the picture along with its height.
  media: { width: '100%', minWidth: '100%', aspectRatio: 16 / 9 },
  capped: { maxHeight: 360 },
  placeholder: { borderRadius: 16 },
});
