import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useSeekGesture } from '@/playback/video-player/useSeekGesture';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { timeText } from '../timeText';

const STEP_MS = 1000;
const THUMB = 18;
/** By key, and by the action of a screen reader. */
const MOVES: Readonly<Record<string, number>> = {
  ...{ ArrowRight: STEP_MS, ArrowUp: STEP_MS, increment: STEP_MS, PageUp: 10 * STEP_MS, End: Infinity },
  ...{ ArrowLeft: -STEP_MS, ArrowDown: -STEP_MS, decrement: -STEP_MS, PageDown: -10 * STEP_MS, Home: -Infinity },
};
const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

/** Times are milliseconds. */
interface Props {
  /** Only spoken. */
  label: string;
  value: number;
  max: number;
  /** Told every time that the thumb is moved to. With it, the thumb shows `value` and doesn't follow the finger. */
  onMove?: (time: number) => void;
  onRelease: (time: number) => void;
}

/** Chooses a time by tap, drag, keyboard or screen reader. */
export function TimeSlider({ label, value, max, onMove, onRelease }: Props) {
  useUiLanguage();
  const { dragged, strip } = useSeekGesture({ position: value, duration: max, onSeek: onRelease, onDrag: onMove });
  const shown = onMove ? value : (dragged ?? value);
  const share = `${max > 0 ? (100 * shown) / max : 0}%` as const;

  const step = (name: string) => {
    const move = MOVES[name];
    if (!move) return;
    const time = Math.min(max, Math.max(0, value + move));
    onMove?.(time);
    onRelease(time);
  };

  return (
    <View
      {...strip}
      accessible
      role="slider"
      tabIndex={0}
      aria-label={uiText(label)}
      aria-valuemin={0}
      aria-valuemax={Math.floor(max / 1000)}
      aria-valuenow={Math.floor(shown / 1000)}
      aria-valuetext={timeText(shown)}
      accessibilityActions={ACTIONS}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName)}
      onKeyDown={({ nativeEvent }) => step(nativeEvent.key)}
      style={styles.strip}
    >
      <View style={styles.track}>
        <View style={[styles.fill, { width: share }]} />
        <View style={[styles.thumb, { left: share }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { height: 44, marginHorizontal: THUMB / 2, justifyContent: 'center', userSelect: 'none', cursor: 'pointer' },
  track: {
    height: 4,
    borderRadius: 2,
    justifyContent: 'center',
    backgroundColor: 'rgba(255,255,255,0.3)',
    pointerEvents: 'none',
  },
  fill: { height: 4, borderRadius: 2, backgroundColor: VESK_PRIMARY },
  thumb: {
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    backgroundColor: ON_FILL,
  },
});
