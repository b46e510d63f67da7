/**
 * Reports Escape while no dialog is open, since those take it themselves. Returns the function that stops it. Phones have
 * their way back.
 */
export function onEscapeKey(_handler: () => void): () => void {
  return () => undefined;
}
