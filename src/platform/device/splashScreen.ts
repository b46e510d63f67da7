import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** Keeps the system's splash picture up until `hideSplash`. */
export async function keepSplash(): Promise<void> {
  await preventAutoHideAsync();
}

export function hideSplash(): Promise<void> {
  return hideAsync();
}
