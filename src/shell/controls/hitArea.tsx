import { type ReactNode, useState } from 'react';
import type { Insets, LayoutChangeEvent } from 'react-native';

const MIN_TOUCH = 44;

export interface HitArea {
  pressable: { onLayout?: (event: LayoutChangeEvent) => void; hitSlop?: Insets };
  area: ReactNode;
}

/** Extends a small control's touch area to 44 by 44 points. `also` is the control's own `onLayout`. */
export function useHitArea(also?: ((event: LayoutChangeEvent) => void) | null): HitArea {
  const [hitSlop, setHitSlop] = useState<Insets>();
  const onLayout = (event: LayoutChangeEvent) => {
    also?.(event);
    const { layout } = event.nativeEvent;
    const x = Math.max(0, (MIN_TOUCH - layout.width) / 2);
    const y = Math.max(0, (MIN_TOUCH - layout.height) / 2);
    setHitSlop((known) => {
      const same = x === (known?.left ?? 0) && y === (known?.top ?? 0);
      return same ? known : { left: x, right: x, top: y, bottom: y };
    });
  };
  return { pressable: { onLayout, hitSlop }, area: null };
}
