import { briefAge } from '@/i18n/ages';
import { uiText } from '@/i18n/uiText';
import { millisOf } from '@/records/storedTime';

/** "ahora", "5 min", "1 h", "3 d". */
export function commentAge(createdAt: unknown, now = Date.now()): string {
  const age = now - (millisOf(createdAt) || now);
  return age < 60_000 ? uiText('ahora') : briefAge(age);
}
