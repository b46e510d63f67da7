import { changeAppLanguage } from '@/i18n/changeLanguage';
import { currentLanguage } from '@/i18n/instance';
import type { LanguageCode } from '@/i18n/languages';
import { logFailure } from '@/platform/errorCode';
import { showToast } from '@/shell/feedback/toast';

/** Switches the app's language. The user is told when its texts can't be loaded, but not when only storing it fails. */
export async function chooseLanguage(code: LanguageCode): Promise<void> {
  try {
    await changeAppLanguage(code);
  } catch (error) {
    logFailure('LANGUAGE CHANGE', error);
    if (currentLanguage() !== code) showToast('No se pudo cambiar el idioma. Inténtalo de nuevo.', 'error');
  }
}
