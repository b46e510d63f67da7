/*
 * Names the reasons for which sign-in is refused and carries one of them as an error.
 */
import { Refusal } from '../errors.ts';

/** The codes by which the client SDK recognises why a call was refused. */
export type AuthCode =
  | 'CREDENTIAL_TOO_OLD_LOGIN_AGAIN'
  | 'DUPLICATE_LOCAL_ID'
  | 'EMAIL_EXISTS'
  | 'EMAIL_NOT_FOUND'
  | 'EXPIRED_OOB_CODE'
  | 'INVALID_EMAIL'
  | 'INVALID_ID_TOKEN'
  | 'INVALID_IDP_RESPONSE'
  | 'INVALID_LOGIN_CREDENTIALS'
  | 'INVALID_OOB_CODE'
  | 'MISSING_EMAIL'
  | 'MISSING_PASSWORD'
  | 'OPERATION_NOT_ALLOWED'
  | 'TOKEN_EXPIRED'
  | 'TOO_MANY_ATTEMPTS_TRY_LATER'
  | 'USER_DISABLED'
  | 'USER_NOT_FOUND'
  | 'WEAK_PASSWORD';

export class AuthRefusal extends Refusal {
  readonly code: AuthCode;

  constructor(code: AuthCode, detail?: string) {
    // The code comes first in the message, as in "WEAK_PASSWORD : Password should be at least 6
    // characters"; sendRefusal passes this text on unchanged.
    super('INVALID_ARGUMENT', detail ? `${code} : ${detail}` : code);
    this.code = code;
  }
}
