import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { showAlert } from '@/shell/dialogs/showAlert';
import { MenuItem } from '../kit/MenuItem';
import { MenuSection } from '../kit/MenuSection';

export function ModeratorSection() {
  useUiLanguage();
  return (
    <MenuSection title={uiText('MODERACIÓN')} badge="Solo moderadores">
      <MenuItem icon="flag-outline" title={uiText('Reportes')} path="/menu/moderator/reports" />
      <MenuItem icon="eye-outline" title={uiText('Revisar contenido')} path="/menu/moderator/reports" />
      <MenuItem
        icon="ban-outline"
        title={uiText('Usuarios bloqueados')}
        onPress={() => showAlert('Usuarios bloqueados', 'La gestión de bloqueos todavía no está disponible.')}
      />
    </MenuSection>
  );
}
