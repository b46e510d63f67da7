import { connectStorageEmulator, getStorage } from 'firebase/storage';
import { connectLocally, firebaseApp } from './firebase';

/** Apart from the other handles, because the start needs nothing of this library. */
export const storage = getStorage(firebaseApp);
connectLocally(storage, connectStorageEmulator);
