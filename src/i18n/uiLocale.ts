import { currentLanguage } from './instance';
import { languageInfo } from './languages';

let deviceLocale: string | undefined;

/** For the times of messages: the device's own locale, which knows the region, unless it speaks another language. */
export function messageLocale(): string {
  deviceLocale ??= new Intl.DateTimeFormat().resolvedOptions().locale;
  return deviceLocale.split('-')[0] === currentLanguage() ? deviceLocale : uiLocale();
}

/** The locale tag for numbers, dates and times, such as "es-MX". */
export function uiLocale(): string {
  return languageInfo(currentLanguage()).locale;
}
