import { uiLocale } from '@/i18n/uiLocale';

/** "15,000", grouped as the language of the app does it. */
export function formatCoins(amount: number): string {
  return amount.toLocaleString(uiLocale());
}
