import { readKey, removeKey, writeKey } from '@/platform/device/keyValueStore';

/** One per device: the code waits here for whoever signs up or signs in next. */
const KEY = 'vesk.pendingInvitation.v1';

/** The code in a pasted invitation, which also holds a link. */
export function invitationCodeIn(text: string): string | undefined {
  return /\b[\dA-F]{16}\b/.exec(text.toUpperCase())?.[0];
}

/** The digits of a code as somebody types or pastes it, with spaces or dashes between them. */
export function invitationDigits(typed: string): string {
  const pasted = invitationCodeIn(typed);
  if (pasted) return pasted;
  return typed
    .replace(/[^\da-f]/gi, '')
    .toUpperCase()
    .slice(0, 16);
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
