import { randomUUID } from 'expo-crypto';

/** A random UUID (version 4) that nobody can guess. */
export function newUuid(): string {
  return randomUUID();
}
