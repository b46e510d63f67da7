import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '../brand/VeskLoader';
import { useTheme } from '../theme/useTheme';
import { RefreshOffsetContext } from './refreshOffset';

interface VeskRefreshSurfaceProps {
  children: ReactNode;
  refreshing: boolean;
  /** Moves the badge down, below a header that covers the top of the list. */
  indicatorOffset?: number;
  style?: StyleProp<ViewStyle>;
}

/** Wraps a list that has a `VeskRefreshControl`, and shows the loader while it refreshes. */
export function VeskRefreshSurface({ children, refreshing, indicatorOffset = 0, style }: VeskRefreshSurfaceProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const top = (Number.isFinite(indicatorOffset) ? Math.max(0, indicatorOffset) : 0) + 8;
  return (
    <View style={[styles.viewport, style]}>
      <RefreshOffsetContext value={top}>{children}</RefreshOffsetContext>
      {refreshing && (
        <View pointerEvents="none" style={[styles.overlay, { top }]}>
          <View style={[styles.badge, { backgroundColor: theme.field, borderColor: theme.border }]}>
            <VeskLoader size={28} accessibilityLabel={uiText('Actualizando contenido…')} />
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  viewport: { flex: 1, minHeight: 0 },
  overlay: { position: 'absolute', left: 0, right: 0, zIndex: 20, alignItems: 'center' },
  badge: { padding: 8, borderWidth: 1, borderRadius: 16 },
});
