import { connectFirestoreEmulator, getFirestore } from 'firebase/firestore/lite';
import { connectLocally, firebaseApp } from './firebase';

/** The database by the SDK's lite edition, which asks by plain requests and keeps nothing. Load it when it is needed. */
export const liteDb = getFirestore(firebaseApp);
connectLocally(liteDb, connectFirestoreEmulator);
