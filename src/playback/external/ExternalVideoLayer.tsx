import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { InertView } from '@/platform/window/InertView';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { useMiniBarTop } from '@/shell/layout/bottomRoom';
import { ON_FILL, STAGE } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { useExternalVideo } from '../ExternalVideoProvider';
import { EXTERNAL_TOOLBAR_HEIGHT } from '../frames';
import { PlayerDragSurface } from '../PlayerDragSurface';
import { ExternalPlayer } from './ExternalPlayer';
import { PlayerToolbar } from './PlayerToolbar';
import { useExternalLayout } from './useExternalLayout';
import { useLayerActions } from './useLayerActions';
import { useLayerMotion } from './useLayerMotion';

const WATCH_PATH = '/content/watch';
const SHOWN_ON = [WATCH_PATH, '/', '/index', '/home', '/community', '/activity', '/profile', '/create'];

/**
 * The one place where an outside video plays: at the top of the watch screen, or as a card over the tabs. The watch
 * screen has it from the start, while the item is still on its way.
 */
export function ExternalVideoLayer() {
  const { theme } = useTheme();
  const { item, mode, loading, active, autoplay, transition, setVisible, onEnded, onAutoplayBlocked } =
    useExternalVideo();
  const path = usePathname();
  const window = useWindowDimensions();
  const { full, mini } = useExternalLayout();
  const isOnWatchScreen = path === WATCH_PATH;
  const actions = useLayerActions(isOnWatchScreen);
  const dragHandlers = useLayerMotion({ ...actions, drop: mini.y - full.y });

  const isMini = mode === 'mini';
  const isVisible = item ? SHOWN_ON.includes(path) : isOnWatchScreen;
  const isWatched = isVisible && active;
  useEffect(() => {
    setVisible(isWatched);
    return () => setVisible(false);
  }, [setVisible, isWatched]);
  useMiniBarTop(isVisible && isMini ? window.height - mini.y : 0);

  const between = (from: number, to: number) => transition.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const frame = {
    left: between(full.x, mini.x),
    top: between(full.y, mini.y),
    width: between(full.width, mini.width),
    height: between(full.height + EXTERNAL_TOOLBAR_HEIGHT, mini.height + EXTERNAL_TOOLBAR_HEIGHT),
    borderRadius: between(0, 16),
  };
  const colors = { backgroundColor: theme.background, borderColor: theme.border };
  // Only a YouTube page can be told to pause. Any other is removed while nobody watches.
  const hasPlayer = item?.source === 'youtube' || isWatched;
  return (
    <Animated.View
      testID="external-player"
      style={[styles.panel, frame, colors, isMini && styles.mini, !isVisible && styles.hidden]}
    >
      <InertView inert={!isVisible}>
        <PlayerDragSurface
          frame={full}
          toolbarHeight={EXTERNAL_TOOLBAR_HEIGHT}
          enabled={isWatched && !isMini}
          handlers={dragHandlers}
        >
          <PlayerToolbar onClose={actions.close} onExpand={isMini ? actions.expand : undefined} />
          <View style={styles.stage}>
            {!item && loading && <VeskLoader color={ON_FILL} style={styles.loader} />}
            {item && hasPlayer && (
              <ExternalPlayer
                key={item.id}
                item={item}
                autoStart={autoplay}
                active={isWatched}
                onEnded={onEnded}
                onAutoplayBlocked={onAutoplayBlocked}
              />
            )}
          </View>
        </PlayerDragSurface>
      </InertView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', zIndex: 4000, overflow: 'hidden', boxShadow: '0 6px 16px rgba(0, 0, 0, 0.14)' },
  mini: { borderWidth: 1 },
  hidden: { opacity: 0, pointerEvents: 'none' },
  loader: { margin: 'auto' },
  stage: { flex: 1, overflow: 'hidden', backgroundColor: STAGE },
});
