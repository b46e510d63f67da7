import { useRef, useState } from 'react';
import { type LayoutChangeEvent, PanResponder } from 'react-native';
import { useLatest } from '@/state/useLatest';

interface Options {
  /** Position and duration are milliseconds. */
  position: number;
  duration: number;
  onSeek: (position: number) => void;
  /** Told every point that the finger passes. */
  onDrag?: (position: number) => void;
}

/** Follows a finger along the seek bar, and seeks where it is lifted: a tap seeks to the tapped point. */
export function useSeekGesture({ position, duration, onSeek, onDrag }: Options) {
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

  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setWidth(Math.max(0, nativeEvent.layout.width));
  return { dragged, width, strip: { ...responder.panHandlers, onLayout } };
}
