import { memo, useContext, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLatest } from '@/state/useLatest';
import { KorvexLogo } from '../brand/KorvexLogo';
import { useTheme } from '../theme/useTheme';
import { RefreshOffsetContext } from './refreshOffset';
import { followTouchPull } from './touchPull';
import type * as Native from './VeskRefreshControl';

/** Releasing beyond this distance starts a refresh. */
const ENOUGH = 56;

/**
 * react-native-web draws no refresh control: the scroll view hands itself over as the child of this one.
 * The list follows the finger, and the badge of `VeskRefreshSurface` grows in the gap.
 */
export const VeskRefreshControl: typeof Native.VeskRefreshControl = (props) => {
  const { refreshing, onRefresh, enabled = true, style, children } = props;
  const top = useContext(RefreshOffsetContext);
  const content = useRef<HTMLDivElement>(null);
  const badge = useRef<HTMLDivElement>(null);
  const latest = useLatest({ refreshing, onRefresh });

  useEffect(() => {
    const scroller = content.current?.firstElementChild;
    if (!enabled || !(scroller instanceof HTMLElement)) return;
    // Turn off the browser's own pull to refresh, which would reload the page.
    scroller.style.overscrollBehaviorY = 'contain';

    const show = (distance: number, transition: string) => {
      const grown = Math.min(1, distance / ENOUGH);
      scroller.style.transition = transition;
      scroller.style.transform = distance > 0 ? `translateY(${distance}px)` : '';
      if (!badge.current) return;
      badge.current.style.opacity = latest.current.refreshing ? '0' : `${grown}`;
      badge.current.style.scale = `${0.6 + 0.4 * grown}`;
    };
    return followTouchPull(scroller, {
      onPull: (distance) => show(distance, 'none'),
      onRelease: (distance) => {
        show(0, 'transform 220ms ease-out');
        if (distance >= ENOUGH && !latest.current.refreshing) latest.current.onRefresh?.();
      },
    });
  }, [enabled]);

  return (
    <View style={[style, styles.frame]}>
      <div ref={badge} aria-hidden style={{ position: 'absolute', top, alignSelf: 'center', opacity: 0 }}>
        <Badge />
      </div>
      <div ref={content} style={{ display: 'flex', flexDirection: 'column', flexGrow: 1, flexShrink: 1, minHeight: 0 }}>
        {children}
      </div>
    </View>
  );
};

/** Memoised: the control renders with every row that its list shows. */
const Badge = memo(function Badge() {
  const { theme } = useTheme();
  return (
    <View style={[styles.badge, { backgroundColor: theme.field, borderColor: theme.border }]}>
      <KorvexLogo size={28} variant="mark" interiorColor="#000000" />
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  badge: { padding: 8, borderWidth: 1, borderRadius: 16 },
});
