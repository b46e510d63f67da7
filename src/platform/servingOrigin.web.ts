/** In a browser the local backend serves the app itself. */
export function servingOrigin(): string {
  return globalThis.location.origin;
}
