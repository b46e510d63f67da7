import { currentLanguage } from './instance';
import { languageInfo } from './languages';

/** The locale tag for numbers, dates and times, such as "es-MX". */
export function uiLocale(): string {
  return languageInfo(currentLanguage()).locale;
}
