/**
 * Reloads the app in a browser, after some of its code failed to load. While the server can't be reached it does nothing,
 * and resolves with false.
 */
export async function freshStart(): Promise<boolean> {
  // On a phone all code is installed, so rendering the page again is enough.
  return false;
}
