import { readKey, removeKey, writeKey } from '@/platform/device/keyValueStore';
import { logFailure } from '@/platform/errorCode';
import { fieldsOf } from '@/records/fields';

/** An earned reward that the server has not confirmed yet. */
export interface RewardReceipt {
  sessionId: string;
  requestId: string;
}

const keyOf = (uid: string) => `korvex.admin-test-receipt.${uid}`;

export async function readReceipt(uid: string): Promise<RewardReceipt | null> {
  const stored = await readKey(keyOf(uid));
  if (!stored) return null;
  try {
    const { sessionId, requestId } = fieldsOf(JSON.parse(stored));
    return typeof sessionId === 'string' && typeof requestId === 'string' ? { sessionId, requestId } : null;
  } catch {
    await storeReceipt(uid, null);
    return null;
  }
}

/** Keeps a receipt on the device, or removes it. Never fails: a full device must not keep a reward from the server. */
export function storeReceipt(uid: string, receipt: RewardReceipt | null): Promise<void> {
  const storing = receipt ? writeKey(keyOf(uid), JSON.stringify(receipt)) : removeKey(keyOf(uid));
  return storing.catch((error: unknown) => logFailure('REWARD RECEIPT', error));
}
