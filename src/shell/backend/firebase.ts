import { getApp, getApps, initializeApp } from 'firebase/app';
import { type Auth, connectAuthEmulator, getAuth, initializeAuth } from 'firebase/auth';
import { connectFirestoreEmulator, type Firestore, getFirestore } from 'firebase/firestore';
import { currentLanguage, subscribeToLanguage } from '@/i18n/instance';
import { firebaseSettings, localBackendOrigin } from '@/platform/buildSettings';
import { databaseHost } from './databaseHost';
import { devicePersistence } from './devicePersistence';

/* `shell/backend/` holds the app's connections to its server, hosted or local. Services and hooks use them. */

const alreadyStarted = getApps().length > 0;
const localOrigin = localBackendOrigin();

export const firebaseApp = alreadyStarted ? getApp() : initializeApp(firebaseSettings());
export const auth = startAuth();
export const db = getFirestore(firebaseApp);

// A hot reload keeps the SDK's connections, and connecting them again would throw.
if (!alreadyStarted) connectToLocalDatabase(db);

nameLanguage();
subscribeToLanguage(nameLanguage);

/** Points a handle at the local backend, where there is one, by its library's `connect…Emulator`. */
export function connectLocally<T>(handle: T, connect: (handle: T, host: string, port: number) => void): void {
  if (!localOrigin) return;
  const { hostname, port } = new URL(localOrigin);
  connect(handle, hostname, Number(port || 80));
}

export function connectToLocalDatabase(database: Firestore): void {
  connectLocally(database, (handle, host, port) => connectFirestoreEmulator(handle, databaseHost(host), port));
}

/** Otherwise Firebase writes its mails, and shows the pages behind their links, to everybody in the project's one language. */
function nameLanguage(): void {
  const language = currentLanguage();
  auth.languageCode = language === 'zh' ? 'zh-CN' : language;
}

function startAuth(): Auth {
  try {
    const started = initializeAuth(firebaseApp, { persistence: devicePersistence });
    if (localOrigin) connectToLocalAuth(started);
    return started;
  } catch (error) {
    if (error instanceof Error && 'code' in error && error.code === 'auth/already-initialized')
      return getAuth(firebaseApp);
    throw error;
  }
}

/** Points an authentication handle at the local backend, where there is one. */
export function connectToLocalAuth(handle: Auth): void {
  if (localOrigin) connectAuthEmulator(handle, localOrigin, { disableWarnings: true });
}
