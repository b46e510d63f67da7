import { type AccessibilityState, StyleSheet, View, type ViewProps } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { AppText } from '../text/AppText';
import { LoaderPulse } from './LoaderPulse';
import { useMotionAllowed } from './useMotionAllowed';

interface VeskLoaderProps extends ViewProps {
  size?: 'small' | 'large' | number;
  /** One colour for the three bars. */
  color?: string;
  animating?: boolean;
  hidesWhenStopped?: boolean;
  /** Shown under the mark as it is: pass it translated. */
  label?: string;
  accessibilityState?: AccessibilityState;
}

const BAR_COLORS = ['#00CFEA', '#8B24FF', '#EF2EEB'];

/** The width of the mark: "large" is 48, a number is kept between 8 and 128, anything else is 24. */
function loaderSize(size: unknown): number {
  if (typeof size === 'number' && Number.isFinite(size)) return Math.min(128, Math.max(8, size));
  return size === 'large' ? 48 : 24;
}

/** The app's one progress indicator. */
export function VeskLoader({ animating = true, hidesWhenStopped = true, ...props }: VeskLoaderProps) {
  if (!animating && hidesWhenStopped) return null;
  return <Loader animating={animating} {...props} />;
}

function Loader({
  size,
  color,
  animating,
  label,
  style,
  accessibilityLabel,
  accessibilityState,
  ...rest
}: VeskLoaderProps) {
  useUiLanguage();
  const moving = useMotionAllowed() && animating === true;
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      pointerEvents="none"
      {...rest}
      accessibilityLabel={accessibilityLabel || label || uiText('Cargando...')}
      accessibilityState={accessibilityState}
      aria-busy={animating}
      style={[styles.loader, style]}
    >
      <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.centred}>
        <LoaderPulse size={loaderSize(size)} running={moving} barColors={color ? [color, color, color] : BAR_COLORS} />
      </View>
      {label ? (
        <AppText variant="caption" color="secondaryText" centered style={styles.label}>
          {label}
        </AppText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  loader: { alignItems: 'center', justifyContent: 'center', flexShrink: 0 },
  centred: { alignItems: 'center' },
  label: { marginTop: 10 },
});
