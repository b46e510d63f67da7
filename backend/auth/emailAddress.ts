import { hasPiledAccents } from '../../src/records/accents.ts';
import { AuthRefusal } from './refusal.ts';

/** Addresses are stored and compared in this form. */
export function normalEmail(email: string): string {
  return email.trim().toLowerCase();
}

/** The mailbox that an address leads to: mail to "ana+friends@…" arrives at "ana@…". */
export function mailboxOf(email: string): string {
  return normalEmail(email).replace(/(?<=.)\+.*@/, '@');
}

export function validEmail(email: string): string {
  const address = normalEmail(email);
  const isSound = address.length <= 254 && !hasPiledAccents(address) && /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(address);
  if (!isSound) throw new AuthRefusal('INVALID_EMAIL');
  return address;
}
