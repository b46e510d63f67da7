import { type ReactNode, useCallback, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ignoreNextClick } from '@/platform/input/dragEnd';
import { useLatest } from '@/state/useLatest';
import type { Frame } from './frames';
import { canStartPlayerDrag, type DragMeasure } from './playerDrag';

export interface DragHandlers {
  /** Return false to refuse the drag. */
  onStart: () => boolean | undefined;
  onMove: (measure: DragMeasure) => void;
  onEnd: (measure: DragMeasure) => void;
  onCancel: () => void;
}

interface Props {
  /** Where the player lies in the window. */
  frame: Frame;
  toolbarHeight?: number;
  enabled: boolean;
  handlers: DragHandlers;
  children: ReactNode;
}

/** Lets a full player be pulled down by one finger. Touches reach its buttons all the same. */
export function PlayerDragSurface({ frame, toolbarHeight = 0, enabled, handlers, children }: Props) {
  const latest = useLatest({ handlers, enabled });
  const dragging = useRef(false);
  // The gesture callbacks run on the UI thread and need their own copy of these values.
  const rules = useSharedValue({ frame, toolbarHeight, enabled });
  const origin = useSharedValue({ x: 0, y: 0, active: false });
  const { x, y, width, height } = frame;

  useEffect(() => {
    rules.set({ frame: { x, y, width, height }, toolbarHeight, enabled });
  }, [rules, x, y, width, height, toolbarHeight, enabled]);

  const start = useCallback(() => {
    ignoreNextClick();
    dragging.current = latest.current.enabled && latest.current.handlers.onStart() !== false;
  }, []);
  const move = useCallback((measure: DragMeasure) => {
    if (dragging.current) latest.current.handlers.onMove(measure);
  }, []);
  const end = useCallback((measure: DragMeasure) => {
    if (!dragging.current) return;
    dragging.current = false;
    latest.current.handlers.onEnd(measure);
  }, []);
  const cancel = useCallback(() => {
    if (!dragging.current) return;
    dragging.current = false;
    latest.current.handlers.onCancel();
  }, []);

  // Cancel a running drag when the frame changes or dragging is disabled.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the frame is what ends it.
  useEffect(() => cancel, [cancel, enabled, x, y, width, height]);

  const gesture = useMemo(
    () =>
      Gesture.Pan()
        .manualActivation(true)
        .maxPointers(1)
        .shouldCancelWhenOutside(false)
        .cancelsTouchesInView(false)
        .onTouchesDown((event, manager) => {
          const [touch] = event.allTouches;
          const { frame: area, toolbarHeight: toolbar, enabled: listens } = rules.get();
          const place = touch && { dx: 0, dy: 23, x0: touch.absoluteX, y0: touch.absoluteY };
          if (!listens || event.numberOfTouches !== 1 || !place || !canStartPlayerDrag(place, area, toolbar)) {
            manager.fail();
            return;
          }
          origin.set({ x: place.x0, y: place.y0, active: false });
        })
        .onTouchesMove((event, manager) => {
          const { x: x0, y: y0, active } = origin.get();
          if (active) return;
          const [touch] = event.allTouches;
          const { frame: area, toolbarHeight: toolbar, enabled: listens } = rules.get();
          if (!touch || !listens || event.numberOfTouches !== 1) {
            manager.fail();
            return;
          }
          const dx = touch.absoluteX - x0;
          const dy = touch.absoluteY - y0;
          const isSwipe = Math.abs(dx) > 22 && Math.abs(dx) >= Math.abs(dy);
          if (dy < -12 || isSwipe) manager.fail();
          else if (canStartPlayerDrag({ dx, dy, x0, y0 }, area, toolbar)) manager.activate();
        })
        .onTouchesUp((_event, manager) => {
          if (!origin.get().active) manager.fail();
        })
        .onTouchesCancelled((_event, manager) => manager.fail())
        .onStart(() => {
          origin.set({ ...origin.get(), active: true });
          scheduleOnRN(start);
        })
        .onUpdate(({ translationX, translationY, velocityY }) => {
          scheduleOnRN(move, { dx: translationX, dy: translationY, vy: velocityY / 1000 });
        })
        .onEnd(({ translationX, translationY, velocityY }, success) => {
          if (success) scheduleOnRN(end, { dx: translationX, dy: translationY, vy: velocityY / 1000 });
        })
        .onFinalize((_event, success) => {
          origin.set({ ...origin.get(), active: false });
          if (!success) scheduleOnRN(cancel);
        }),
    [rules, origin, start, move, end, cancel],
  );

  return (
    <GestureDetector gesture={gesture}>
      <View collapsable={false} style={styles.fill}>
        {children}
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
