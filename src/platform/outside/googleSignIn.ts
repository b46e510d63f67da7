import { Platform, TurboModuleRegistry } from 'react-native';
import { googleClientIds } from '../buildSettings';

/** Lets the person choose a Google account. Null when they left the chooser. */
export async function requestGoogleIdToken(): Promise<string | null> {
  // Importing the library without its native module throws, and can't be retried.
  if (!TurboModuleRegistry.get('RNGoogleSignin')) throw new Error('AUTH_BUILD_REQUIRED');
  // Without its id an iPhone's library ends the app, and Android's returns no token.
  if (!googleClientIds[Platform.OS === 'ios' ? 'ios' : 'web']) throw new Error('auth/operation-not-allowed');
  const { GoogleSignin } = await import('@react-native-google-signin/google-signin');
  GoogleSignin.configure({ webClientId: googleClientIds.web, iosClientId: googleClientIds.ios });
  await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
  // The library would open the account of the last time, without letting the person choose.
  await GoogleSignin.signOut();
  const answer = await GoogleSignin.signIn();
  if (answer.type !== 'success') return null;
  if (!answer.data.idToken) throw new Error('AUTH_TOKEN_MISSING');
  return answer.data.idToken;
}
