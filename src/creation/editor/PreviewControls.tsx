import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/shell/controls/IconButton';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { TimeSlider } from '@/widgets/TimeSlider';
import { timeText } from '../timeText';
import { heldIn } from './trimWindow';
import type { Preview } from './usePreview';

/** Time, play button and progress bar. They count from the start of the window. */
export function PreviewControls({ preview }: { preview: Preview }) {
  const { theme } = useTheme();
  const { status, isPlaying } = preview;
  const { elapsed, length } = progressOf(preview);
  return (
    <View>
      <View style={styles.row}>
        <Icon name="film-outline" size={18} color={theme.accent} />
        <AppText variant="callout" weight="semibold" style={styles.time}>
          {`${timeText(elapsed)} / ${timeText(length)}`}
        </AppText>
        <IconButton
          icon={isPlaying ? 'pause' : 'play'}
          label={isPlaying ? 'Pausar' : 'Reproducir'}
          disabled={status !== 'ready'}
          onPress={preview.togglePlaying}
          filled
        />
      </View>
      <PreviewBar preview={preview} />
    </View>
  );
}

/** The bar that moves the video inside its window. */
export function PreviewBar({ preview }: { preview: Preview }) {
  const { window } = preview;
  const { elapsed, length } = progressOf(preview);
  return (
    <TimeSlider
      label="Posición del video"
      value={elapsed}
      max={length}
      onRelease={(time) => preview.seek(window.start + time)}
    />
  );
}

function progressOf({ status, window, position }: Preview) {
  if (status !== 'ready') return { elapsed: 0, length: 0 };
  return { elapsed: heldIn(window, position) - window.start, length: window.end - window.start };
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  time: { flex: 1, fontVariant: ['tabular-nums'] },
});
