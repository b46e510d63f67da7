import { browserLocalPersistence } from 'firebase/auth';
import type * as Native from './devicePersistence';

export const devicePersistence: typeof Native.devicePersistence = browserLocalPersistence;
