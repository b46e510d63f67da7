import type { Project } from '../project.ts';
import type { Account, Accounts } from './accounts.ts';
import type { CodeKind } from './codes.ts';
import { hashPassword } from './passwords.ts';

/** Where a verification mail leads in the end, unless the app asks for another page. */
export const VERIFIED_PAGE = '/verify-email.html';

const MAILS = {
  VERIFY_EMAIL: {
    mode: 'verifyEmail',
    subject: 'Verifica tu correo en Korvex',
    request: 'Abre este enlace para activar tu cuenta de Korvex:',
    otherwise: 'Si no creaste esta cuenta, ignora este mensaje.',
  },
  PASSWORD_RESET: {
    mode: 'resetPassword',
    subject: 'Cambia tu contraseña de Korvex',
    request: 'Abre este enlace para crear una contraseña nueva. Sirve durante una hora:',
    otherwise: 'Si no lo pediste, ignora este mensaje: tu contraseña sigue igual.',
  },
} as const satisfies Record<CodeKind, object>;

export function mailLink(
  { id, origin, accounts, outbox }: Project,
  account: Account,
  kind: CodeKind,
  continueUrl?: string,
): void {
  const { mode, subject, request, otherwise } = MAILS[kind];
  const query = new URLSearchParams({
    mode,
    oobCode: accounts.codes.issue(kind, account.uid),
    project: id,
    ...(continueUrl ? { continueUrl: ownAddress(origin, continueUrl) } : {}),
  });
  const link = `${origin}/auth/action?${query}`;
  outbox.send({ to: account.email, subject, text: `Hola:\n\n${request}\n\n${link}\n\n${otherwise}`, links: [link] });
}

/**
 * The page of ours that an address names. Only its path counts: a phone knows this machine by another
 * name than the mail does, and no link of ours may lead to somebody else's site.
 */
export function ownAddress(origin: string, address: string): string {
  const url = URL.parse(address, origin);
  return url?.pathname.startsWith('/') ? origin + url.pathname + url.search : `${origin}/`;
}

export function applyVerification(accounts: Accounts, code: string): Account {
  return accounts.verifyEmail(accounts.codes.take(code, 'VERIFY_EMAIL'));
}

/** Sets the new password. Opening the mail also verifies the address. */
export async function applyPasswordReset(accounts: Accounts, code: string, password: string): Promise<Account> {
  accounts.codes.read(code);
  const passwordHash = await hashPassword(password);
  // Take the code only after the wait: a change of address meanwhile has withdrawn it.
  const { uid } = accounts.changePassword(accounts.codes.take(code, 'PASSWORD_RESET'), passwordHash);
  return accounts.verifyEmail(uid);
}
