import { fieldsOf, textOf } from '@/records/fields';
import { serverFunction } from '@/services/data/serverFunction';

export const ADMIN_REQUEST_TIMEOUT_MS = 30_000;

/** Every read and change of the review centre. The field `op` names the operation; the server decides who may. */
export const adminRequest = serverFunction('adminPanel', {
  timeoutMs: ADMIN_REQUEST_TIMEOUT_MS,
  userChanged: 'Session changed',
});

/** For a load of the review centre. It is longer than two requests in a row, so a request fails before its load does. */
export const ADMIN_LOAD = { timeoutMs: 3 * ADMIN_REQUEST_TIMEOUT_MS };

export interface AdminAccess {
  allowed: boolean;
  /** Only "owner" also manages the team. */
  role: string;
}

/** Asks the server whether the signed-in user may use the review centre. */
export function adminAccess(): Promise<AdminAccess> {
  return adminRequest({ op: 'access' }, (answer) => {
    const { allowed, role } = fieldsOf(answer.access);
    return { allowed: allowed === true, role: textOf(role) };
  });
}
