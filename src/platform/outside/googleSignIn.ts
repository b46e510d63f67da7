import { TurboModuleRegistry } from 'react-native';
import { googleClientIds } from '../buildSettings';

/** Lets the person choose a Google account. Null when they left the chooser. */
export async function requestGoogleIdToken(): Promise<string | null> {
  // Importing the library without its native module throws, and can't be retried.
  if (!TurboModuleRegistry.get('RNGoogleSignin')) throw new Error('AUTH_BUILD_REQUIRED');
  const { GoogleSignin } = await import('@react-native-google-signin/google-signin');
  GoogleSignin.configure({ webClientId: googleClientIds.web, iosClientId: googleClientIds.ios });
  await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
  const answer = await GoogleSignin.signIn();
  if (answer.type !== 'success') return null;
  if (!answer.data.idToken) throw new Error('AUTH_TOKEN_MISSING');
  return answer.data.idToken;
}
