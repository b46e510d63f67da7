/**
 * Gives a full-screen window the whole screen. `onLeave` is called when the browser leaves it by itself. On phones the
 * system's window does all of this. Returns what ends it.
 */
export function enterFullWindow(_onLeave: () => void): () => void {
  return () => undefined;
}
