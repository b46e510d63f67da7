import { resolveHref } from 'expo-router/build/link/href';
import type * as Native from './pageLink';

const ROUTE_GROUP = /\/\([^/]+\)/g;

// Dragging a link would end the swipe of a row. Unit tests may run without a document.
if (typeof document !== 'undefined') {
  document.addEventListener('dragstart', (event) => {
    if (event.target instanceof HTMLAnchorElement) event.preventDefault();
  });
}

export const linkProps: typeof Native.linkProps = (page) =>
  page ? { role: 'link', href: resolveHref(page).replace(ROUTE_GROUP, '') || '/' } : {};

export const takePress: typeof Native.takePress = (event) => {
  const click: unknown = event.nativeEvent;
  if (click instanceof MouseEvent && (click.ctrlKey || click.metaKey || click.shiftKey)) return false;
  event.preventDefault();
  return true;
};
