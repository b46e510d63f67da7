import { resolveHref } from 'expo-router/build/link/href';
import type * as Native from './pageLink';

const ROUTE_GROUP = /\/\([^/]+\)/g;

/** Whether the last press has become a drag. As with the browser's own drags, it doesn't open the link then. */
let isDragged = false;

// Unit tests may run without a document.
if (typeof document !== 'undefined') {
  const keepInPlace = (event: DragEvent) => {
    if (!(event.target instanceof HTMLAnchorElement)) return;
    isDragged = true;
    event.preventDefault();
    // react-native-web would end the swipe of a row.
    event.stopPropagation();
  };
  const forget = () => {
    isDragged = false;
  };
  document.addEventListener('dragstart', keepInPlace, true);
  document.addEventListener('pointerdown', forget, true);
  document.addEventListener('keydown', forget, true);
}

export const linkProps: typeof Native.linkProps = (page) =>
  page ? { role: 'link', href: resolveHref(page).replace(ROUTE_GROUP, '') || '/' } : {};

export const takePress: typeof Native.takePress = (event) => {
  const click: unknown = event.nativeEvent;
  if (!isDragged && click instanceof MouseEvent && (click.ctrlKey || click.metaKey || click.shiftKey)) return false;
  event.preventDefault();
  return !isDragged;
};
