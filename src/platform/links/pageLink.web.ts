import { resolveHref } from 'expo-router/build/link/href';
import { ignoreNextClick } from '../input/dragEnd';
import type * as Native from './pageLink';

const ROUTE_GROUP = /\/\([^/]+\)/g;

// Unit tests may run without a document.
if (typeof document !== 'undefined') {
  const keepInPlace = (event: DragEvent) => {
    if (!(event.target instanceof HTMLAnchorElement)) return;
    // As with the browser's own drags, the link doesn't open then.
    ignoreNextClick();
    event.preventDefault();
    // react-native-web would end the swipe of a row.
    event.stopPropagation();
  };
  document.addEventListener('dragstart', keepInPlace, true);
}

export const linkProps: typeof Native.linkProps = (page) =>
  page ? { role: 'link', href: resolveHref(page).replace(ROUTE_GROUP, '') || '/' } : {};

export const takePress: typeof Native.takePress = (event) => {
  const click: unknown = event.nativeEvent;
  if (click instanceof MouseEvent && (click.ctrlKey || click.metaKey || click.shiftKey)) return false;
  event.preventDefault();
  return true;
};
