import { useRef, useState } from 'react';
import { type LayoutChangeEvent, PanResponder, type ViewProps } from 'react-native';
import { sideDragArea } from '@/platform/input/sideDrag';
import { SLIDER_ACTIONS } from '@/platform/input/sliderActions';
import { useLatest } from '@/state/useLatest';

interface Options {
  /** Position and duration are milliseconds. */
  position: number;
  /** 0 until it is known. Fingers move nothing then. */
  duration: number;
  /** How far each key moves, in milliseconds. A screen reader's gestures do the same as the arrows to the left and right. */
  steps?: Readonly<Record<string, number>>;
  onSeek: (position: number) => void;
  /** Told every point that the finger passes. */
  onDrag?: (position: number) => void;
}

/**
 * What a seek bar does, whatever it looks like. It follows a finger and seeks where it is lifted, so a tap seeks to the
 * tapped point. Keys and screen readers move it in steps. `strip` is for its `View`, which adds the name and the value.
 */
export function useSeekBar({ position, duration, steps, onSeek, onDrag }: Options) {
  const [dragged, setDragged] = useState<number | null>(null);
  const [width, setWidth] = useState(0);
  const latest = useLatest({ width, duration, onSeek, onDrag });
  const drag = useRef({ startX: 0, position });

  const [responder] = useState(() => {
    const isReady = () => latest.current.duration > 0 && latest.current.width > 0;
    const moveTo = (x: number) => {
      const { width: full, duration: total } = latest.current;
      drag.current.position = (Math.min(Math.max(0, x), full) / full) * total;
      setDragged(drag.current.position);
      latest.current.onDrag?.(drag.current.position);
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: isReady,
      onMoveShouldSetPanResponder: isReady,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: ({ nativeEvent }) => {
        drag.current.startX = Math.min(Math.max(0, nativeEvent.locationX), latest.current.width);
        moveTo(drag.current.startX);
      },
      onPanResponderMove: (_event, { dx }) => moveTo(drag.current.startX + dx),
      onPanResponderRelease: () => {
        setDragged(null);
        latest.current.onSeek(drag.current.position);
      },
      onPanResponderTerminate: () => setDragged(null),
    });
  });

  const press = (key: string) => {
    const step = steps?.[key];
    if (!step) return;
    const target = Math.min(duration || Infinity, Math.max(0, position + step));
    onDrag?.(target);
    onSeek(target);
  };

  const strip: ViewProps = {
    ...sideDragArea,
    ...responder.panHandlers,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setWidth(Math.max(0, nativeEvent.layout.width)),
    accessible: true,
    // An iPhone doesn't know the role "slider". In a browser this one becomes it.
    accessibilityRole: 'adjustable',
    accessibilityActions: SLIDER_ACTIONS,
    onAccessibilityAction: ({ nativeEvent: { actionName } }) =>
      press(actionName === 'increment' ? 'ArrowRight' : 'ArrowLeft'),
    tabIndex: 0,
    onKeyDown: ({ nativeEvent }) => press(nativeEvent.key),
  };
  return { dragged, width, strip };
}
