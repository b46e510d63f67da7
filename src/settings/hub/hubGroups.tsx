import { languageInfo } from '@/i18n/languages';
import { uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useTheme } from '@/shell/theme/useTheme';
import { THEME_CHOICES } from '../appearance/themeChoices';
import { MenuItem } from '../kit/MenuItem';
import { MenuSection } from '../kit/MenuSection';

export function AccountGroup() {
  const t = useKeyedText();
  return (
    <MenuSection title={t('menu_account_section')} keepsCase>
      <MenuItem icon="person-outline" title={t('my_profile')} path="/profile" />
      <MenuItem icon="create-outline" title={t('edit_profile')} path="/edit-profile" />
      <MenuItem icon="lock-closed-outline" title={t('account_privacy_title')} path="/menu/account-privacy" />
    </MenuSection>
  );
}

export function PreferencesGroup() {
  const t = useKeyedText();
  const language = languageInfo(useUiLanguage());
  const { mode } = useTheme();
  return (
    <MenuSection title={uiText('PREFERENCIAS')} keepsCase>
      <MenuItem
        icon="megaphone-outline"
        title={uiText('Promocionar')}
        subtitle={uiText('Da a conocer tu app, redes o sitio web')}
        path="/promotions/create"
      />
      <MenuItem
        icon="options-outline"
        title={uiText('Preferencias de contenido')}
        subtitle={uiText('Administra lo que aparece en Para ti')}
        path="/menu/content-preferences"
      />
      <MenuItem icon="shield-outline" title={uiText('Seguridad y preferencias')} path="/menu/safety" />
      <MenuItem
        icon="color-palette-outline"
        title={t('appearance')}
        value={uiText(THEME_CHOICES.find((choice) => choice.mode === mode)?.title)}
        path="/menu/appearance"
      />
      <MenuItem icon="language-outline" title={t('language')} value={language.name} path="/menu/language" />
    </MenuSection>
  );
}

export function CommunityGroup() {
  const t = useKeyedText();
  return (
    <MenuSection title={t('menu_community_section')} keepsCase>
      <MenuItem
        icon="ribbon-outline"
        title={uiText('Invita y gana una insignia')}
        subtitle={uiText('5 amigos verificados · 7 días')}
        path="/menu/invite-friends"
      />
      <MenuItem
        icon="people-circle-outline"
        title={uiText('Grupos')}
        subtitle={uiText('Crea y encuentra tu comunidad')}
        path="/groups"
      />
      <MenuItem icon="people-outline" title={t('friends')} path="/menu/friends" />
      <MenuItem icon="trending-up-outline" title={t('menu_trending')} path="/" />
    </MenuSection>
  );
}

export function HelpGroup() {
  const t = useKeyedText();
  return (
    <MenuSection title={t('help_policy')} keepsCase>
      <MenuItem
        icon="star-outline"
        title={uiText('Valorar Korvex')}
        subtitle={uiText('Tu opinión nos ayuda a mejorar')}
        path="/menu/rate"
      />
      <MenuItem icon="help-circle-outline" title={t('help_center_title')} path="/menu/help-center" />
      <MenuItem icon="shield-checkmark-outline" title={t('menu_privacy_security')} path="/menu/privacy" />
      <MenuItem icon="document-text-outline" title={t('terms_title')} path="/menu/term" />
      <MenuItem icon="heart-outline" title={t('community_title')} path="/menu/community" />
      <MenuItem icon="information-circle-outline" title={t('about_title')} path="/menu/about" />
    </MenuSection>
  );
}

export function AdministrationGroup() {
  useUiLanguage();
  return (
    <MenuSection title={uiText('ADMINISTRACIÓN')} keepsCase>
      <MenuItem
        icon="key-outline"
        title={uiText('Centro de administración')}
        subtitle={uiText('Contenido, cuentas, reportes y soporte')}
        path="/menu/admin"
      />
    </MenuSection>
  );
}
