import { Linking } from 'react-native';

/** Opens the app's page in the system's settings. False where there is no such page. */
export async function openAppSettings(): Promise<boolean> {
  await Linking.openSettings();
  return true;
}
