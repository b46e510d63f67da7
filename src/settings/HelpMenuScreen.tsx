import { languageInfo } from '@/i18n/languages';
import { asWritten, uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { SwitchRow } from '@/shell/controls/SwitchRow';
import { useTheme } from '@/shell/theme/useTheme';
import { helpMenuIdentity } from './account/identity';
import { useLogout } from './account/useLogout';
import { useOwnAccount } from './account/useOwnAccount';
import { MenuItem } from './kit/MenuItem';
import { MenuProfileHeader } from './kit/MenuProfileHeader';
import { MenuSection } from './kit/MenuSection';
import { SettingsPage } from './kit/SettingsPage';
import { chooseLanguage } from './language/chooseLanguage';

const LANGUAGES = [
  { code: 'es', flag: '🇪🇸' },
  { code: 'en', flag: '🇺🇸' },
] as const;

/** The menu at `/help/menu`, which is reached by its address alone. */
export function HelpMenuScreen() {
  const t = useKeyedText();
  const { isDark, setMode } = useTheme();
  const identity = helpMenuIdentity(useOwnAccount());
  const { working, logOut } = useLogout();
  return (
    <SettingsPage title={t('settings')} fallback="/(tabs)">
      <MenuProfileHeader identity={identity} avatarSize={82} action={t('view_profile')} />
      <MenuSection title={t('account')}>
        <MenuItem icon="person-outline" title={t('my_profile')} path="/profile" />
        <MenuItem icon="create-outline" title={t('edit_profile')} path="/edit-profile" />
        <MenuItem icon="bookmark-outline" title={t('saved')} path="/guardados" />
        <SwitchRow
          plain
          icon="moon-outline"
          title={asWritten(t('dark_mode'))}
          value={isDark}
          onChange={(dark) => setMode(dark ? 'dark' : 'light')}
        />
      </MenuSection>
      <MenuSection title={uiText('Idioma')}>
        {LANGUAGES.map(({ code, flag }) => (
          <MenuItem
            key={code}
            icon="language-outline"
            title={`${languageInfo(code).name} ${flag}`}
            onPress={() => chooseLanguage(code)}
          />
        ))}
      </MenuSection>
      <MenuSection title={t('policies_section')}>
        <MenuItem icon="shield-checkmark-outline" title={t('privacy')} path="/menu/privacy" />
        <MenuItem icon="document-text-outline" title={t('terms')} path="/menu/term" />
        <MenuItem icon="heart-outline" title={t('community')} path="/menu/community" />
      </MenuSection>
      <MenuSection title={t('info_help_section')}>
        <MenuItem icon="help-circle-outline" title={t('help_support')} path="/menu/support" />
        <MenuItem icon="information-circle-outline" title={t('about')} path="/menu/about" />
      </MenuSection>
      <MenuSection title={t('danger_section')} destructive>
        <MenuItem icon="trash-outline" title={t('delete_account')} path="/menu/delete-account" destructive />
        <MenuItem icon="log-out-outline" title={t('logout')} onPress={logOut} busy={working} destructive />
      </MenuSection>
    </SettingsPage>
  );
}
