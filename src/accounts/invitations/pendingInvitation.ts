import { readKey, removeKey, writeKey } from '@/platform/device/keyValueStore';

/** One per device: the code waits here for whoever signs up or signs in next. */
const KEY = 'vesk.pendingInvitation.v1';

export async function saveInvitation(typed: string): Promise<void> {
  const code = typed.trim().toUpperCase();
  if (!/^[0-9A-F]{16}$/.test(code)) throw new Error('Código no válido.');
  await writeKey(KEY, code);
}

export async function pendingInvitation(): Promise<string> {
  return (await readKey(KEY)) ?? '';
}

/** A code that was captured in the meantime stays. */
export async function dropInvitation(code: string): Promise<void> {
  if ((await pendingInvitation()) === code) await removeKey(KEY);
}
