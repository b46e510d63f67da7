import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { withDeadline } from '../data/deadline';

const READ_TIMEOUT_MS = 1500;

const keyOf = (uid: string) => `korvex.groupSuggestion.hidden.v1.${uid}`;

/** Whether the user has closed the suggestion on this device. A store that fails or is slow counts as no. */
export async function groupSuggestionHidden(uid: string): Promise<boolean> {
  const flag = await withDeadline(readKey(keyOf(uid)), READ_TIMEOUT_MS, 'device-timeout').catch(() => null);
  return flag === '1';
}

export function hideGroupSuggestion(uid: string): Promise<void> {
  return writeKey(keyOf(uid), '1');
}
