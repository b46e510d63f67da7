/** Reports an Escape that no open dialog has taken. Returns the function that stops it. Phones have their way back. */
export function onEscapeKey(_handler: () => void): () => void {
  return () => undefined;
}
