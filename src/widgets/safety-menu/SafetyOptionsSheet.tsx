import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { SafetySubject } from '@/services/safety/safetyTarget';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { OptionsSection } from '@/shell/sheets/OptionsSection';
import type { OpenedSheet } from '@/shell/sheets/openSheet';
import { Sheet } from '@/shell/sheets/Sheet';
import { ShieldNote } from '../report/ShieldNote';
import { safetyOptions } from './safetyOptions';

const OUTSIDE_NOTE =
  'La denuncia interna solo se revisa en Korvex. Para denunciar en YouTube, abre el video y usa su opción Denunciar.';

export function SafetyOptionsSheet({ subject, sheet, onClose }: OpenedSheet & { subject: SafetySubject }) {
  useUiLanguage();
  const options = safetyOptions(subject, useSafetyPreferences());
  return (
    <Sheet sheet={sheet} label={uiText('Seguridad y preferencias')} onClose={onClose}>
      <OptionsHeader title="Seguridad y preferencias" onClose={() => sheet.close()} />
      <OptionsSection items={options} sheet={sheet} />
      <ShieldNote
        text={subject.target.kind === 'youtube' ? OUTSIDE_NOTE : 'Esta preferencia se aplica solo a cuentas de Korvex.'}
      />
    </Sheet>
  );
}
