/*
 * Shows how far a song has played, with the elapsed time and the length beneath the slider.
 * Callers deal in seconds and TimeSlider in milliseconds, so values are converted both ways: a
 * release at 90500 calls onSeek with 90.5.
 */
import { StyleSheet, View } from 'react-native';
import { lengthText } from '@/i18n/numbers';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { TimeSlider } from '@/widgets/TimeSlider';

/** Times are seconds. */
interface SongSliderProps {
  /**
   * May run past the duration; the slider's value is then held at its maximum.
   */
  position: number;
  /**
   * When it is 0, the slider's value and maximum are 0 too, so the elapsed time is taken from
   * `position` instead.
   */
  duration: number;
  disabled: boolean;
  onSeek: (position: number) => void;
}

export function SongSlider({ position, duration, disabled, onSeek }: SongSliderProps) {
  const { theme } = useTheme();
  const time = (seconds: number) => (
    <AppText variant="tiny" color="secondaryText" style={styles.time}>
      {lengthText(seconds)}
    </AppText>
  );
  return (
    <View style={styles.slider}>
      <TimeSlider
        label="Posición de la canción"
        value={1000 * Math.min(position, duration)}
        max={1000 * duration}
        disabled={disabled}
        colors={{ track: theme.border, fill: theme.accent, thumb: theme.accent }}
        onRelease={(millis) => onSeek(millis / 1000)}
        below={(millis) => (
          <View style={styles.times}>
            {time(duration > 0 ? millis / 1000 : position)}
            {time(duration)}
          </View>
        )}
      />
    </View>
  );
}

/**
 * The times are pulled up over the slider by the negative margin, so they must let touches through
 * to it.
 */
const styles = StyleSheet.create({
  slider: { alignSelf: 'stretch', marginHorizontal: 20 },
  times: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: -10,
    marginHorizontal: 9,
    pointerEvents: 'none',
  },
  time: { fontVariant: ['tabular-nums'] },
});
