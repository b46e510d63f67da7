import { readKey, removeKey, writeKey } from '@/platform/device/keyValueStore';

/** One per device: the code waits here for whoever signs up or signs in next. */
const KEY = 'vesk.pendingInvitation.v1';

/** The code in a pasted invitation, which also holds a link. */
export function invitationCodeIn(text: string): string | undefined {
  return /\b[\dA-F]{16}\b/.exec(text.toUpperCase())?.[0];
}

export async function saveInvitation(typed: string): Promise<void> {
  const code = invitationCodeIn(typed);
  if (!code) throw new Error('Código no válido.');
  await writeKey(KEY, code);
}

export async function pendingInvitation(): Promise<string> {
  return (await readKey(KEY)) ?? '';
}

/** A code that was captured in the meantime stays. */
export async function dropInvitation(code: string): Promise<void> {
  if ((await pendingInvitation()) === code) await removeKey(KEY);
}
