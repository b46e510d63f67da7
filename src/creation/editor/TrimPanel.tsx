import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { IconButton } from '@/shell/controls/IconButton';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { timeText } from '../timeText';
import type { Preview } from './usePreview';

const STEP_MS = 1000;

export function TrimPanel({ preview, onClose }: { preview: Preview; onClose: () => void }) {
  const { theme } = useTheme();
  const { start, end } = preview.window;
  return (
    <View style={[styles.panel, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <View style={styles.row}>
        <AppText phrase="Recortar video" role="heading" aria-level={2} weight="bold" style={styles.label} />
        <IconButton icon="close" label="Cerrar" onPress={onClose} />
      </View>
      <Edge label="Inicio del recorte" time={start} onMove={preview.moveStart} />
      <Edge label="Final" time={end} onMove={preview.moveEnd} />
      <AppText phrase="Duración:" variant="note" color="secondaryText">
        {` ${timeText(end - start)}`}
      </AppText>
    </View>
  );
}

function Edge({ label, time, onMove }: { label: string; time: number; onMove: (by: number) => void }) {
  useUiLanguage();
  const spoken = (step: string) => asWritten(`${uiText(label)}: ${uiText(step)}`);
  return (
    <View style={styles.row}>
      <AppText phrase={label} style={styles.label} />
      <IconButton icon="remove" label={spoken('Un segundo antes')} onPress={() => onMove(-STEP_MS)} filled />
      <AppText aria-live="polite" weight="bold" centered style={styles.time}>
        {timeText(time)}
      </AppText>
      <IconButton icon="add" label={spoken('Un segundo después')} onPress={() => onMove(STEP_MS)} filled />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    gap: 6,
    marginTop: 8,
    paddingHorizontal: 14,
    paddingTop: 4,
    paddingBottom: 12,
    borderRadius: 18,
    borderWidth: 1,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
  time: { minWidth: 64, fontVariant: ['tabular-nums'] },
});
