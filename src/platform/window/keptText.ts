/** What a browser keeps under a key. Null outside a browser, and where it keeps nothing because cookies are blocked. */
export function keptText(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}
