/**
 * Gives a full-screen window the whole screen and a step of its own in the browser's history. `onLeave` is called when
 * the browser leaves it by itself. On phones the system's window does all of this. Returns what ends it.
 */
export function enterFullWindow(_onLeave: () => void): () => void {
  return () => undefined;
}
