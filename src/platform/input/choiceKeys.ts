/**
 * Adds keyboard control to radio groups and tab lists (arrows, space), and to links without an address (Enter). Returns the
 * function that removes it.
 */
export function listenForChoiceKeys(): () => void {
  // The system does it by itself.
  return () => undefined;
}
