import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { REPORT_REASONS } from '@/records/reportReasons';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { Sheet } from '@/shell/sheets/Sheet';
import type { SheetState } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';
import { ReasonLine } from './ReasonLine';
import { ShieldNote } from './ShieldNote';
import { useReportForm } from './useReportForm';

export type ReportType = 'video' | 'post' | 'comment' | 'youtube' | 'channel';

interface ReportSheetProps {
  sheet: SheetState;
  type?: ReportType;
  /** Gets the label of the chosen reason. When it fails, the sheet says so and stays open. */
  onSubmit: (reason: string) => Promise<unknown>;
  onClose?: () => void;
  /** Stands below the reasons. While the report is being sent, nothing in it may be changed. */
  extraContent?: (isBeingSent: boolean) => ReactNode;
}

const TEXTS: Record<ReportType, { title: string; subtitle: string }> = {
  video: {
    title: 'Denunciar video',
    subtitle: 'Selecciona el motivo que describe mejor el problema con este video.',
  },
  youtube: {
    title: 'Reportar contenido en Korvex',
    subtitle: 'Selecciona el motivo que describe mejor el problema con este video.',
  },
  post: {
    title: 'Reportar publicación',
    subtitle: 'Selecciona el motivo que describe mejor el problema con esta publicación.',
  },
  comment: {
    title: 'Denunciar comentario',
    subtitle: 'Selecciona el motivo que describe mejor el problema con este comentario.',
  },
  channel: {
    title: 'Denunciar usuario',
    subtitle: 'Selecciona el motivo que describe mejor el problema con este usuario.',
  },
};

const HEIGHTS = ['62%', '84%'] as const;

/** Asks why somebody reports something. */
export function ReportSheet({ sheet, type = 'video', onSubmit, onClose, extraContent }: ReportSheetProps) {
  useUiLanguage();
  const { reason, busy, choose, send, reset } = useReportForm(sheet, onSubmit);
  const { title, subtitle } = TEXTS[type];
  const close = () => sheet.close();
  const chooseAndGrow = (label: string) => {
    choose(label);
    // Makes room for what stands below the reasons.
    sheet.snapTo(1);
  };
  return (
    <Sheet
      sheet={sheet}
      label={uiText(title)}
      snapPoints={HEIGHTS}
      onClose={() => {
        reset();
        onClose?.();
      }}
      footer={
        <View style={styles.buttons}>
          <SecondaryButton title="Cancelar" disabled={busy} onPress={close} style={styles.button} />
          <PrimaryButton
            title="Denunciar"
            icon="flag-outline"
            busy={busy}
            disabled={!reason}
            onPress={send}
            style={styles.button}
          />
        </View>
      }
    >
      <OptionsHeader title={title} subtitle={subtitle} onClose={close} closeDisabled={busy} />
      <AppText phrase="Motivo de la denuncia" variant="tiny" weight="bold" color="secondaryText" style={styles.label} />
      <View role="radiogroup" aria-label={uiText('Motivo de la denuncia')} style={styles.reasons}>
        {REPORT_REASONS.map(({ id, label }) => (
          <ReasonLine
            key={id}
            id={id}
            label={label}
            chosen={label === reason}
            disabled={busy}
            onChoose={chooseAndGrow}
          />
        ))}
      </View>
      {extraContent?.(busy)}
      <ShieldNote text="Tu denuncia será revisada de forma confidencial." />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
  label: { marginBottom: 8, letterSpacing: 0.6, textTransform: 'uppercase' },
  reasons: { gap: 6, marginBottom: 12 },
});
