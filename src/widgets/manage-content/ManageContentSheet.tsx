/*
 * Shows the sheet from which a publication can be edited or deleted. The two actions arrive as
 * props and are joined to fixed option entries, which `OptionsSection` receives together with the
 * sheet. The header and the last button share `cancel`, which closes the sheet without calling
 * either action.
 */
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { SecondaryButton } from '@/shell/controls/Button';
import type { Option } from '@/shell/sheets/OptionItem';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { OptionsSection } from '@/shell/sheets/OptionsSection';
import type { OpenedSheet } from '@/shell/sheets/openSheet';
import { Sheet } from '@/shell/sheets/Sheet';
import { DANGER } from '@/shell/theme/palettes';

/** An entry whose action is missing isn't shown. */
export interface ManageActions {
  onEdit?: () => unknown;
  /** Asks for a confirmation itself. */
  onDelete?: () => unknown;
}

/**
 * Kept in Spanish, since a constant is evaluated only once. The sheet's label is translated on
 * each render instead.
 */
const TITLE = 'Opciones de publicación';
const EDIT: Option = { icon: 'create-outline', title: 'Editar publicación', subtitle: 'Modificar el contenido' };
const DELETE: Option = {
  icon: 'trash-outline',
  title: 'Eliminar publicación',
  subtitle: 'Esta acción no se puede deshacer',
  color: DANGER,
};

/**
 * Each option gets a section of its own, which sets deleting apart from editing.
 */
export function ManageContentSheet({ onEdit, onDelete, sheet, onClose }: ManageActions & OpenedSheet) {
  useUiLanguage();
  const cancel = () => sheet.close();
  return (
    <Sheet sheet={sheet} label={uiText(TITLE)} onClose={onClose}>
      <OptionsHeader title={TITLE} onClose={cancel} />
      <OptionsSection items={[{ ...EDIT, onPress: onEdit }]} sheet={sheet} />
      <OptionsSection items={[{ ...DELETE, onPress: onDelete }]} sheet={sheet} />
      <SecondaryButton title="Cancelar" onPress={cancel} />
    </Sheet>
  );
}
