import { useLayoutEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { AppText } from './AppText';
import type * as Native from './FittedText';

export const FittedText: typeof Native.FittedText = ({ minimumFontScale = 0.75, ...text }) => {
  const line = useRef<HostInstance>(null);
  const fit = () => {
    const element: unknown = line.current;
    if (element instanceof HTMLElement) shrink(element, minimumFontScale);
  };
  useLayoutEffect(fit);
  return <AppText {...text} ref={line} numberOfLines={1} onLayout={fit} />;
};

function shrink(element: HTMLElement, minimum: number): void {
  element.style.removeProperty('font-size');
  const { clientWidth, scrollWidth } = element;
  if (scrollWidth <= clientWidth) return;
  const size = Number.parseFloat(getComputedStyle(element).fontSize);
  element.style.fontSize = `${size * Math.max(minimum, (clientWidth - 1) / scrollWidth)}px`;
}
