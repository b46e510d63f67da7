import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { NativeAd } from '@/platform/ads/nativeAd.types';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Picture } from '@/shell/media/Picture';
import { AppText, type AppTextProps } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

/** Without an ad, a layout shows its placeholder. */
export interface AdLayoutProps {
  /**
   * Not optional, so that a layout has to pass `undefined` knowingly while it has no ad.
   */
  ad: NativeAd | undefined;
}

export function AdPlaceholder({ loaderSize = 32, style }: { loaderSize?: number; style: StyleProp<ViewStyle> }) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View style={[styles.centered, { backgroundColor: theme.field }, style]}>
      <VeskLoader size={loaderSize} label={uiText('Cargando anuncio…')} />
    </View>
  );
}

export function SponsoredTag({ small = false }: { small?: boolean }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.tag, { paddingVertical: small ? 2 : 4, backgroundColor: theme.accentTint }]}>
      <View style={styles.dot} />
      <AppText phrase="Publicidad" variant="tiny" weight="bold" color="accent" />
    </View>
  );
}

export function AdIcon({ ad, size }: { ad: NativeAd; size: number }) {
  const { theme } = useTheme();
  // The corners grow with the icon: a size of 46 gives a radius of 11.5, and 38 gives 9.5.
  const box = { width: size, height: size, borderRadius: size / 4 };
  // An empty address counts as none. This box isn't an asset of the ad, so it stands outside
  // `ad.Asset` and is hidden from screen readers, but it keeps the names beside it in place.
  if (!ad.iconUrl) {
    return (
      <View aria-hidden style={[styles.centered, box, { borderWidth: 1, borderColor: theme.border }]}>
        <AppText variant="tiny" weight="heavy" color="secondaryText" allowFontScaling={false}>
          AD
        </AppText>
      </View>
    );
  }
  // React Native may drop a view that only affects layout from the native tree.
  // `collapsable={false}` keeps a real native view as the asset's child.
  return (
    <ad.Asset kind="icon">
      <View collapsable={false}>
        <Picture source={ad.iconUrl} style={box} />
      </View>
    </ad.Asset>
  );
}

/**
 * Each `kind` is both a property of the ad and the name of its asset, so a new one must exist
 * under the same word in both. The other props go to `AppText` after the default of one line, and
 * can override it.
 */
interface AdTextProps extends AppTextProps {
  ad: NativeAd;
  kind: 'headline' | 'advertiser' | 'body' | 'callToAction';
}

/** One of the advertiser's texts, as written. Renders nothing when the ad lacks it. */
export function AdText({ ad, kind, ...text }: AdTextProps) {
  // Leaves before `ad.Asset`, so an empty text registers no asset either.
  if (!ad[kind]) return null;
  return (
    <ad.Asset kind={kind}>
      <AppText numberOfLines={1} {...text}>
        {ad[kind]}
      </AppText>
    </ad.Asset>
  );
}

/** What stands below the media of the two large layouts. */
export function AdDetails({ ad, compact = false }: { ad: NativeAd; compact?: boolean }) {
  // Holds for the headline and the body. The advertiser's name keeps the single line that `AdText`
  // sets.
  const lines = compact ? 1 : 2;
  return (
    <View style={styles.details}>
      <View style={styles.identity}>
        <AdIcon ad={ad} size={compact ? 38 : 46} />
        <View style={styles.names}>
          <AdText ad={ad} kind="headline" weight="bold" numberOfLines={lines} />
          <AdText ad={ad} kind="advertiser" variant="caption" color="secondaryText" />
        </View>
      </View>
      <AdText ad={ad} kind="body" variant="note" color="secondaryText" numberOfLines={lines} />
      {/* The ad network handles the press, and only on the view that is bound: the text itself is the button. */}
      <AdText
        ad={ad}
        kind="callToAction"
        weight="bold"
        color="onFill"
        centered
        style={[styles.action, { paddingVertical: compact ? 9 : 12 }]}
      />
    </View>
  );
}

/**
 * `action` styles a text, and iOS rounds a text's background only with `overflow: 'hidden'`.
 */
const styles = StyleSheet.create({
  centered: { alignItems: 'center', justifyContent: 'center' },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 5,
    marginBottom: 8,
    paddingHorizontal: 9,
    borderRadius: 12,
  },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: VESK_PRIMARY },
  details: { gap: 10, padding: 12 },
  identity: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  names: { flex: 1, gap: 1 },
  action: { overflow: 'hidden', paddingHorizontal: 12, borderRadius: 11, backgroundColor: VESK_PRIMARY },
});
