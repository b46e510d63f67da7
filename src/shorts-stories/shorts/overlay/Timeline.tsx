import { StyleSheet, View } from 'react-native';
import { lengthText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useSeekBar } from '@/playback/video-player/useSeekBar';
import { AppText } from '@/shell/text/AppText';
import { type Store, useStore } from '@/state/Store';
import { GLASS_BORDER, MUTED_TEXT, SELECTED } from '../shortStyles';

/** Up and down turn the page. */
const STEPS = { ArrowRight: 1000, ArrowLeft: -1000 };

/** Times are milliseconds. */
interface TimelineProps {
  /** A store, so that only the timeline is drawn again as the short plays. */
  elapsed: Store<number>;
  duration: number;
  bottom: number;
  onSeek: (elapsed: number) => void;
}

export function Timeline({ elapsed, duration, bottom, onSeek }: TimelineProps) {
  const position = useStore(elapsed);
  const { dragged, strip } = useSeekBar({ position, duration, steps: duration > 0 ? STEPS : undefined, onSeek });
  const shown = dragged ?? position;
  const percent = duration > 0 ? Math.min(100, (100 * shown) / duration) : 0;
  return (
    <View style={[styles.timeline, { bottom: bottom + 4 }]}>
      <View
        {...strip}
        aria-label={uiText('Avanzar short')}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(percent)}
        style={styles.strip}
      >
        <View style={styles.track}>
          <View style={[styles.fill, { width: `${percent}%` }]} />
        </View>
      </View>
      <View style={styles.labels}>
        <AppText style={styles.label}>{lengthText(shown / 1000)}</AppText>
        <AppText phrase="DESLIZA PARA DESCUBRIR" numberOfLines={1} style={[styles.label, styles.hint]}>
          {' ↑'}
        </AppText>
        <AppText style={styles.label}>{lengthText(duration / 1000)}</AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  timeline: { position: 'absolute', left: 20, right: 20 },
  strip: { height: 24, justifyContent: 'center', userSelect: 'none', cursor: 'pointer' },
  track: { height: 2, borderRadius: 1, backgroundColor: GLASS_BORDER, pointerEvents: 'none' },
  fill: { height: 2, borderRadius: 1, backgroundColor: SELECTED },
  labels: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  label: { fontSize: 10, lineHeight: 15, color: MUTED_TEXT, fontVariant: ['tabular-nums'] },
  hint: { flexShrink: 1 },
});
