import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { lengthText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useSeekBar } from '@/playback/video-player/useSeekBar';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';

const STEP_MS = 1000;
const THUMB = 18;
const ON_STAGE = { track: 'rgba(255,255,255,0.3)', fill: VESK_PRIMARY, thumb: ON_FILL };
const STEPS = {
  ...{ ArrowRight: STEP_MS, ArrowUp: STEP_MS, PageUp: 10 * STEP_MS, End: Infinity },
  ...{ ArrowLeft: -STEP_MS, ArrowDown: -STEP_MS, PageDown: -10 * STEP_MS, Home: -Infinity },
};

/** Times are milliseconds. */
interface Props {
  /** Only spoken. */
  label: string;
  value: number;
  max: number;
  /** Told every time that the thumb is moved to. With it, the thumb shows `value` and doesn't follow the finger. */
  onMove?: (time: number) => void;
  onRelease: (time: number) => void;
  disabled?: boolean;
  /** By default those for a black page. */
  colors?: typeof ON_STAGE;
  /** Draws below the slider, with the time that the thumb shows. */
  below?: (time: number) => ReactNode;
}

/** Chooses a time by tap, drag, keyboard or screen reader. */
export function TimeSlider({ label, value, max, onMove, onRelease, disabled, colors = ON_STAGE, below }: Props) {
  useUiLanguage();
  const duration = disabled ? 0 : max;
  const { dragged, strip } = useSeekBar({
    position: value,
    duration,
    steps: duration > 0 ? STEPS : undefined,
    onSeek: onRelease,
    onDrag: onMove,
  });
  const shown = onMove ? value : (dragged ?? value);
  const share = `${max > 0 ? (100 * shown) / max : 0}%` as const;

  return (
    <>
      <View
        {...strip}
        aria-label={uiText(label)}
        aria-disabled={disabled}
        aria-valuemin={0}
        aria-valuemax={Math.floor(max / 1000)}
        aria-valuenow={Math.floor(shown / 1000)}
        aria-valuetext={lengthText(shown / 1000)}
        style={styles.strip}
      >
        <View style={[styles.track, { backgroundColor: colors.track }]}>
          <View style={[styles.fill, { width: share, backgroundColor: colors.fill }]} />
          <View style={[styles.thumb, { left: share, backgroundColor: colors.thumb }]} />
        </View>
      </View>
      {below?.(shown)}
    </>
  );
}

const styles = StyleSheet.create({
  strip: { height: 44, marginHorizontal: THUMB / 2, justifyContent: 'center', userSelect: 'none', cursor: 'pointer' },
  track: {
    height: 4,
    borderRadius: 2,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  fill: { height: 4, borderRadius: 2 },
  thumb: {
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
  },
});
