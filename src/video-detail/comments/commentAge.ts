import { uiText } from '@/i18n/uiText';
import { millisOf } from '@/records/storedTime';

const HOUR = 60;
const DAY = 24 * HOUR;

/** "ahora", "5 min", "1 h", "3 d". */
export function commentAge(createdAt: unknown, now = Date.now()): string {
  const minutes = Math.floor((now - (millisOf(createdAt) || now)) / 60_000);
  if (minutes < 1) return uiText('ahora');
  if (minutes < HOUR) return `${minutes} min`;
  return minutes < DAY ? `${Math.floor(minutes / HOUR)} h` : `${Math.floor(minutes / DAY)} d`;
}
