import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import { ChoiceRow } from '../kit/ChoiceRow';
import { MenuSection } from '../kit/MenuSection';
import { NoteBox } from '../kit/NoteBox';
import { Intro, SettingsPage } from '../kit/SettingsPage';
import { ThemePreview } from './ThemePreview';
import { THEME_CHOICES } from './themeChoices';

export function AppearanceScreen() {
  useUiLanguage();
  const { theme, mode: chosen, setMode } = useTheme();
  return (
    <SettingsPage title={uiText('Apariencia')}>
      <Intro
        title={uiText('Elige cómo quieres ver Korvex')}
        text={uiText('Puedes usar el tema de tu dispositivo o seleccionar uno manualmente.')}
      />
      <ThemePreview />
      <MenuSection title={uiText('TEMA')} isChoice>
        {THEME_CHOICES.map(({ mode, icon, title, subtitle }) => (
          <ChoiceRow
            key={mode}
            title={uiText(title)}
            subtitle={uiText(subtitle)}
            selected={mode === chosen}
            onPress={() => setMode(mode)}
          >
            <Icon name={icon} size={20} color={mode === chosen ? theme.accent : theme.text} />
          </ChoiceRow>
        ))}
      </MenuSection>
      <NoteBox text={uiText('Tu elección se aplicará automáticamente en toda la app.')} />
    </SettingsPage>
  );
}
