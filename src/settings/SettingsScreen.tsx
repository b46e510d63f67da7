import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useGoBack } from '@/shell/controls/useGoBack';
import { Page } from '@/shell/layout/Page';
import { MenuHeader } from './kit/MenuHeader';
import { MenuItem } from './kit/MenuItem';
import { MenuSection } from './kit/MenuSection';

export function SettingsScreen() {
  useUiLanguage();
  const close = useGoBack('/menu');
  const { top } = useSafeAreaInsets();
  const header = (
    <View style={{ paddingTop: top }}>
      <MenuHeader title={uiText('Configuración')} onClose={close} />
    </View>
  );
  return (
    <Page header={header} scrolls>
      <MenuSection title={uiText('PREFERENCIAS')}>
        <MenuItem icon="color-palette-outline" title={uiText('Apariencia')} path="/menu/appearance" />
        <MenuItem icon="language-outline" title={uiText('Idioma')} path="/menu/language" />
        <MenuItem icon="lock-closed-outline" title={uiText('Privacidad de la cuenta')} path="/menu/account-privacy" />
      </MenuSection>
    </Page>
  );
}
