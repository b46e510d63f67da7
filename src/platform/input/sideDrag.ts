import type { ViewProps } from 'react-native';

/**
 * Properties of a view in which something follows a finger sideways. Without them a browser takes the finger for its own,
 * reports it late and in the wrong order, or goes back a page.
 */
export const sideDragArea: ViewProps = {};

/** Whether the user has zoomed into the page. A swipe then moves the view. Browsers only. */
export function isZoomedIn(): boolean {
  return false;
}
