/** Reloads the app in a browser, after a page's code failed to load. Does nothing while the server can't be reached. */
export async function freshStart(): Promise<void> {
  // On a phone all code is installed, so rendering the page again is enough.
}
