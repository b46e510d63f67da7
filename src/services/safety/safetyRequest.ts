import type { Fields } from '@/records/fields';
import { serverFunction } from '../data/serverFunction';

const safetyAction = serverFunction('safetyAction', { timeoutMs: 20_000, signedOut: 'report-login-required' });

/** Calls the server's safety function: reports, blocks and uploads. `action` names the operation. */
export function safetyRequest(payload: { action: string; [field: string]: unknown }): Promise<Fields> {
  return safetyAction(payload);
}
