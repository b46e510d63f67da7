import { Linking } from 'react-native';
import { openableAddress } from './openableAddress';

/** Opens a web, mail or phone address outside the app. Fails for any other kind. */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(openableAddress(address));
}
