import type { ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LightStatusBar } from '@/platform/window/LightStatusBar';
import { PlayerDragSurface } from '@/playback/PlayerDragSurface';
import { STAGE } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import type { DetailGeometry } from './detailGeometry';
import { frameMotion } from './frameMotion';
import { TabletToolbar } from './TabletToolbar';
import type { useMinimizeDrag } from './useMinimizeDrag';

const PAGE = { dark: '#0F0F10', light: '#FFFFFF' };

export function usePageColors() {
  return { backgroundColor: PAGE[useTheme().resolvedMode] };
}

interface DetailLayoutProps {
  /** Of the video or song. Another one starts at the top again. */
  id: string;
  geometry: DetailGeometry;
  drag: ReturnType<typeof useMinimizeDrag>;
  canDrag: boolean;
  /** No mini bar takes over from the shrinking player, so it doesn't fade out. */
  staysOpaque?: boolean;
  player: ReactNode;
  /** Shown beside the player, on tablets only. */
  sideList: ReactNode;
  /** Lies over the whole page. It is black, so the status bar turns light. */
  cover?: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

/** A player above its content. The page beneath shows through while the player is pulled down. */
export function DetailLayout(props: DetailLayoutProps) {
  const { id, geometry, drag, canDrag, staysOpaque, player, sideList, cover, onClose, children } = props;
  const colors = usePageColors();
  const { top, bottom } = useSafeAreaInsets();
  const motion = frameMotion(drag.progress, geometry);
  const { frame, toolbarHeight, tablet, sidebar } = geometry;
  const column = { width: frame.width, left: frame.x };
  const panel = { ...column, height: frame.height + toolbarHeight };
  return (
    <View style={styles.fill}>
      {cover && <LightStatusBar />}
      <Animated.View style={[StyleSheet.absoluteFill, colors, motion.background]} />
      <View style={[styles.fill, { paddingTop: top }]}>
        <Animated.View style={[styles.panel, panel, motion.panel, staysOpaque && styles.opaque]}>
          <PlayerDragSurface frame={frame} toolbarHeight={toolbarHeight} enabled={canDrag} handlers={drag.handlers}>
            {tablet && <TabletToolbar height={toolbarHeight} onClose={onClose} />}
            {player}
          </PlayerDragSurface>
        </Animated.View>
        <Animated.View style={[styles.fill, column, motion.content]}>
          <ScrollView
            key={id}
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.sections}
          >
            {children}
          </ScrollView>
        </Animated.View>
        {tablet && (
          <Animated.View key={id} style={[styles.side, sidebar, { top, bottom, opacity: motion.content.opacity }]}>
            {sideList}
          </Animated.View>
        )}
      </View>
      {cover}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  panel: { zIndex: 2, overflow: 'hidden', backgroundColor: STAGE },
  opaque: { opacity: 1 },
  sections: { paddingBottom: 80 },
  side: { position: 'absolute' },
});
