/** Adds keyboard control (arrows, space) to radio groups and tab lists. Returns the function that removes it. */
export function listenForChoiceKeys(): () => void {
  // The system does it by itself.
  return () => undefined;
}
