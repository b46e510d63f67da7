/*
 * Shows a settings page with one switch for live football scores in the "Para ti" feed. The switch
 * displays the opposite of the stored preference, and changes are turned round again on the way
 * back.
 */
import { setLessFootball, useContentPreferences } from '@/home/contentPreferences';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { SwitchRow } from '@/shell/controls/SwitchRow';
import { showAlert } from '@/shell/dialogs/showAlert';
import { AppText } from '@/shell/text/AppText';
import { Card } from './kit/Card';
import { Footnote, SettingsPage } from './kit/SettingsPage';

export function ContentPreferencesScreen() {
  useUiLanguage();
  // `ready` drives the row's busy state, while this `busy` disables it, as does a missing uid.
  const { uid, ready, lessFootball, busy } = useContentPreferences();
  // Switching on passes true, which stores `lessFootball` as false. A failed save ends in an
  // alert, so the row never receives its rejection.
  const showFootball = (shown: boolean) =>
    setLessFootball(!shown).catch(() => showAlert('No se pudo guardar', 'Inténtalo de nuevo.'));
  return (
    <SettingsPage title={uiText('Preferencias de contenido')}>
      <AppText
        phrase="Elige el contenido que quieres ver en Para ti. Puedes cambiarlo cuando quieras."
        color="secondaryText"
      />
      <Card>
        <SwitchRow
          plain
          icon="football-outline"
          title="Partidos de fútbol en vivo"
          hint="Mostrar los marcadores en Para ti cuando haya partidos en vivo."
          label="Mostrar partidos de fútbol en Para ti"
          value={!lessFootball}
          onChange={showFootball}
          busy={!ready}
          disabled={busy || !uid}
        />
      </Card>
      <Footnote text={uiText('Los partidos siempre seguirán disponibles en Deportes.')} />
    </SettingsPage>
  );
}
