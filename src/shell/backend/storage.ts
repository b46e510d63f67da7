import { connectStorageEmulator, getStorage } from 'firebase/storage';
import { localBackendOrigin } from '@/platform/buildSettings';
import { firebaseApp } from './firebase';

/** Apart from the other handles, because the start needs nothing of this library. */
export const storage = getStorage(firebaseApp);

const localOrigin = localBackendOrigin();
if (localOrigin) {
  const { hostname, port } = new URL(localOrigin);
  connectStorageEmulator(storage, hostname, Number(port || 80));
}
