import { currentLanguage } from './instance';
import { languageInfo } from './languages';

/** For the times of messages: the device's own locale, which knows the region, unless it speaks another language. */
export function messageLocale(): string {
  const device = new Intl.DateTimeFormat().resolvedOptions().locale;
  return device.split('-')[0] === currentLanguage() ? device : uiLocale();
}

/** The locale tag for numbers, dates and times, such as "es-MX". */
export function uiLocale(): string {
  return languageInfo(currentLanguage()).locale;
}
