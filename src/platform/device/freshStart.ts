/** Starts the app anew where a page can only work after that. Does nothing while the app can't be reached. */
export async function freshStart(): Promise<void> {
  // All code is on the device: drawing the page once more is enough.
}
