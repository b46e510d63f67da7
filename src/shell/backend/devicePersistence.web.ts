import { browserLocalPersistence, indexedDBLocalPersistence } from 'firebase/auth';
import type * as Native from './devicePersistence';

/**
 * Into the first one, a page that has missed a change of the user can't write its session over that of somebody else.
 * The second holds sessions that earlier versions have stored. The SDK moves them.
 */
export const devicePersistence: typeof Native.devicePersistence = [indexedDBLocalPersistence, browserLocalPersistence];
