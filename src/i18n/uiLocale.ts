import { currentLanguage } from './instance';
import { languageInfo } from './languages';
import { uiText } from './uiText';

/** The locale tag for numbers, dates and times, such as "es-MX". */
export function uiLocale(): string {
  return languageInfo(currentLanguage()).locale;
}

/** "Hace 3 meses": an age of a month or more. */
export function uiRelativeTime(value: number, unit: 'month' | 'year'): string {
  // Phones may lack this part of Intl.
  if (typeof Intl.RelativeTimeFormat === 'function') {
    return new Intl.RelativeTimeFormat(uiLocale(), { numeric: 'always' }).format(-value, unit);
  }
  if (value === 1) return uiText(unit === 'month' ? 'Hace 1 mes' : 'Hace 1 año');
  return uiText(unit === 'month' ? 'Hace {{value0}} meses' : 'Hace {{value0}} años', { value0: value });
}
