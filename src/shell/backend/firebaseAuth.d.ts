import type { Persistence } from 'firebase/auth';

/** Only the phone build of the SDK has this function, and its published types leave it out. */
declare module 'firebase/auth' {
  export function getReactNativePersistence(storage: {
    getItem(key: string): Promise<string | null>;
    setItem(key: string, value: string): Promise<void>;
    removeItem(key: string): Promise<void>;
  }): Persistence;
}
