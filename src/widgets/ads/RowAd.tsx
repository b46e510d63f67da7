import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { videoThumbnailStyle, videoTitleStyles } from '../video-card/cardStyles';
import { AdIcon, type AdLayoutProps, AdPlaceholder, AdText } from './adParts';

export function RowAd({ ad }: AdLayoutProps) {
  useUiLanguage();
  const { theme } = useTheme();
  if (!ad) return <AdPlaceholder style={styles.media} />;
  return (
    <ad.Container>
      <View>
        <ad.Media style={styles.media} />
        <View pointerEvents="none" style={styles.badge}>
          <AppText weight="bold" color="onFill" phrase="Ad" style={styles.badgeText} />
        </View>
      </View>
      <View style={styles.details}>
        <AdIcon ad={ad} size={29} />
        <View style={styles.texts}>
          <AdText ad={ad} kind="headline" numberOfLines={2} style={videoTitleStyles.compact} />
          <View style={styles.meta}>
            <AppText variant="tiny" color="secondaryText" numberOfLines={1} style={styles.metaText}>
              {ad.advertiser || uiText('Publicidad')}
            </AppText>
            <View style={[styles.dot, { backgroundColor: theme.secondaryText }]} />
            <AppText variant="tiny" color="accent" numberOfLines={1} style={styles.metaText}>
              {ad.callToAction || uiText('Ver')}
            </AppText>
          </View>
        </View>
      </View>
    </ad.Container>
  );
}

const styles = StyleSheet.create({
  media: { ...videoThumbnailStyle, width: '100%' },
  badge: {
    position: 'absolute',
    top: 6,
    left: 6,
    height: 20,
    minWidth: 28,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: 'rgba(0, 0, 0, 0.72)',
  },
  badgeText: { fontSize: 10, lineHeight: 13 },
  details: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  texts: { flex: 1, gap: 1 },
  meta: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  metaText: { maxWidth: 68 },
  dot: { width: 3, height: 3, borderRadius: 2 },
});
