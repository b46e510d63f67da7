import { useEffect, useRef } from 'react';
import type { HostInstance, PointerEvent } from 'react-native';
import { onPlayerKey } from '@/platform/input/playerKeys';
import { useLatest } from '@/state/useLatest';

/** How far an arrow key seeks, in milliseconds. */
export const KEY_STEP = 5000;

interface Options {
  /** Called when the mouse moves over the picture. */
  onMouse: () => void;
  onPlayPause: () => void;
  onSeekBy: (step: number) => void;
  onMinimize?: () => void;
}

/** Mouse and keyboard control of a player, in a browser. */
export function useMouseAndKeys(options: Options) {
  const picture = useRef<HostInstance>(null);
  const latest = useLatest(options);
  const mouse = useRef('');

  useEffect(
    () =>
      onPlayerKey(picture, (key) => {
        if (key === 'play') latest.current.onPlayPause();
        else if (key === 'minimize') latest.current.onMinimize?.();
        else latest.current.onSeekBy(key === 'back' ? -KEY_STEP : KEY_STEP);
      }),
    [],
  );

  const onPointerMove = ({ nativeEvent: { pointerType, clientX, clientY } }: PointerEvent) => {
    const place = `${clientX} ${clientY}`;
    // Browsers also fire move events for a resting mouse when the page changes under it.
    if (pointerType !== 'mouse' || place === mouse.current) return;
    mouse.current = place;
    latest.current.onMouse();
  };
  return { picture, onPointerMove };
}
