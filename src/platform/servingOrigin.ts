import Constants from 'expo-constants';

const LOCAL_BACKEND_PORT = 4700;

/** On a phone the local backend runs beside the development server that served the bundle. */
export function servingOrigin(): string {
  const host = Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost';
  return `http://${host}:${LOCAL_BACKEND_PORT}`;
}
