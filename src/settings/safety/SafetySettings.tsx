import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useWorking } from '@/shell/controls/useWorking';
import { Page } from '@/shell/layout/Page';
import { showConnectionFailure } from '@/widgets/safety-menu/safetyAlerts';
import { NoteBox } from '../kit/NoteBox';
import { Footnote } from '../kit/SettingsPage';
import { MyModerationCases } from './MyModerationCases';
import { SafetyListCard } from './SafetyListCard';
import { SAFETY_SECTIONS, type SafetySection } from './safetySections';

/** Whom the user has blocked, what they have hidden, and the decisions on their own content. */
export function SafetySettings() {
  useUiLanguage();
  const safety = useSafetyPreferences();
  const [undoing, setUndoing] = useState<{ section: SafetySection; id: string }>();
  const { working, run: undo } = useWorking(async (section: SafetySection, id: string) => {
    setUndoing({ section, id });
    await section.undo(id).catch(showConnectionFailure);
    setUndoing(undefined);
  });

  return (
    <Page title="Seguridad y preferencias" centered fallback="/menu" scrolls contentStyle={styles.column}>
      <NoteBox
        icon="shield-checkmark-outline"
        text={uiText('Controla quién aparece en tu feed y recupera tus preferencias cuando quieras.')}
      />
      {SAFETY_SECTIONS.map((section) => (
        <SafetyListCard
          key={section.list}
          section={section}
          ids={safety.ready ? safety[section.list] : undefined}
          disabled={working}
          savingId={undoing?.section === section ? undoing.id : undefined}
          onUndo={(id) => undo(section, id)}
        />
      ))}
      <Footnote
        text={uiText(
          'Los bloqueos se aplican a usuarios de Korvex. Ocultar videos o canales de YouTube solo cambia tus recomendaciones en Korvex.',
        )}
      />
      <MyModerationCases />
    </Page>
  );
}

const styles = StyleSheet.create({ column: { maxWidth: 820 } });
