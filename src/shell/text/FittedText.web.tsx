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
  // `scrollWidth` is rounded, and a tenth of a point too much is enough to cut the text.
  const text = document.createRange();
  text.selectNodeContents(element);
  const needed = text.getBoundingClientRect().width;
  const room = element.getBoundingClientRect().width;
  if (needed <= room) return;
  const size = Number.parseFloat(getComputedStyle(element).fontSize);
  element.style.fontSize = `${size * Math.max(minimum, (room - 0.5) / needed)}px`;
}
