import { useState } from 'react';
import { APP_LANGUAGES, type LanguageCode, languageInfo } from '@/i18n/languages';
import { uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { AppText } from '@/shell/text/AppText';
import { ChoiceRow } from '../kit/ChoiceRow';
import { MenuSection } from '../kit/MenuSection';
import { NoteBox } from '../kit/NoteBox';
import { Footnote, Intro, SettingsPage } from '../kit/SettingsPage';
import { chooseLanguage } from './chooseLanguage';

export function LanguageScreen() {
  const t = useKeyedText();
  const current = languageInfo(useUiLanguage());
  const [pending, setPending] = useState<LanguageCode>();

  async function choose(code: LanguageCode): Promise<void> {
    if (code === current.code) return;
    setPending(code);
    await chooseLanguage(code);
    setPending(undefined);
  }

  return (
    <SettingsPage title={t('language_title')}>
      <Intro icon="language-outline" title={t('language_choose_title')} text={t('language_choose_description')} />
      <MenuSection title={t('language_section')} isChoice>
        {APP_LANGUAGES.map(({ code, name, flag }) => (
          <ChoiceRow
            key={code}
            title={name}
            subtitle={uiText('Idioma de la interfaz')}
            selected={code === current.code}
            pending={code === pending}
            // The pressed row stays enabled, or it would lose the keyboard focus. It ignores presses while it works.
            disabled={pending !== undefined && code !== pending}
            onPress={() => choose(code)}
          >
            <AppText aria-hidden allowFontScaling={false} variant="title">
              {flag}
            </AppText>
          </ChoiceRow>
        ))}
      </MenuSection>
      <NoteBox icon="checkmark-circle" title={t('language_current')} text={current.name} />
      <Footnote text={t('language_saved_info')} />
    </SettingsPage>
  );
}
