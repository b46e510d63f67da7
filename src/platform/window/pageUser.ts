/** Tells a browser's page whose it is: the user's uid, or nothing for nobody. */
export function setPageUser(_uid: string | undefined): void {
  // An app has no other pages, on which somebody else could sign in.
}
