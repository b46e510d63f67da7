/** Asks the store for its rating dialog. The store decides whether it shows, and doesn't tell. */
export async function requestAppReview(): Promise<void> {
  // Importing the module throws in a build that lacks its native side.
  const store = await import('expo-store-review').catch(() => undefined);
  if (!store || !(await store.isAvailableAsync())) throw new Error('store-unavailable');
  await store.requestReview();
}
