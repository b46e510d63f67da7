import { useWindowDimensions } from 'react-native';
import { languageInfo } from '@/i18n/languages';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useGoBack } from '@/shell/controls/useGoBack';
import { LoadingState } from '@/shell/feedback/LoadState';
import { drawerIdentity, isMarkedModerator, type OwnAccount } from '../account/identity';
import { useOwnAccount } from '../account/useOwnAccount';
import { LogoutButton } from '../kit/LogoutButton';
import { MenuHeader } from '../kit/MenuHeader';
import { MenuItem } from '../kit/MenuItem';
import { MenuProfileHeader } from '../kit/MenuProfileHeader';
import { MenuSection } from '../kit/MenuSection';
import { SidePanel } from '../kit/SidePanel';
import { ModeratorSection } from './ModeratorSection';

/** The menu at `/guardados`. In spite of that address it lists nothing saved. */
export function SideDrawerScreen() {
  useUiLanguage();
  const close = useGoBack('/');
  const own = useOwnAccount();
  const width = Math.min(useWindowDimensions().width * 0.84, 420);
  return (
    <SidePanel width={width} header={<MenuHeader title={uiText('Menú')} onClose={close} />} onClose={close}>
      {own.loading ? <LoadingState /> : <Entries own={own} />}
    </SidePanel>
  );
}

function Entries({ own }: { own: OwnAccount }) {
  const language = languageInfo(useUiLanguage());
  return (
    <>
      <MenuProfileHeader
        identity={drawerIdentity(own)}
        action={uiText('Ver mi perfil')}
        actionLabel={uiText('Ver perfil completo')}
      />
      <MenuSection title={uiText('CUENTA')}>
        <MenuItem icon="person-outline" title={uiText('Mi perfil')} path="/profile" />
        <MenuItem icon="create-outline" title={uiText('Editar perfil')} path="/edit-profile" />
        <MenuItem
          icon="color-palette-outline"
          title={uiText('Apariencia')}
          subtitle={uiText('Tema, colores y visualización')}
          path="/menu/appearance"
        />
        <MenuItem icon="language-outline" title={uiText('Idioma')} rightText={language.name} path="/menu/language" />
      </MenuSection>
      <MenuSection title={uiText('COMUNIDAD')}>
        <MenuItem icon="people-outline" title={uiText('Amigos')} path="/menu/friends" />
        <MenuItem icon="chatbubbles-outline" title={uiText('Mensajes')} path="/menu/messages" />
        <MenuItem icon="notifications-outline" title={uiText('Notificaciones')} path="/(tabs)/activity" />
        <MenuItem icon="trending-up-outline" title={uiText('Tendencias')} path="/" />
      </MenuSection>
      {isMarkedModerator(own.record) && <ModeratorSection />}
      <MenuSection title={uiText('MÁS')}>
        <MenuItem icon="shield-checkmark-outline" title={uiText('Privacidad y seguridad')} path="/menu/privacy" />
        <MenuItem icon="settings-outline" title={uiText('Configuración')} path="/menu/settings" />
        <MenuItem icon="help-circle-outline" title={uiText('Ayuda y soporte')} path="/menu/help-center" />
        <MenuItem icon="information-circle-outline" title={uiText('Acerca de Korvex')} path="/menu/about" />
      </MenuSection>
      <LogoutButton destructive />
    </>
  );
}
