import { groupedNumber } from '@/i18n/numbers';

/** "15,000", grouped as the language of the app does it. */
export function formatCoins(amount: number): string {
  return groupedNumber(amount);
}
