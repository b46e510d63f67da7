import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { SCRIM } from '@/shell/theme/palettes';
import { useStore } from '@/state/Store';
import { paddedTimeText } from '../timeText';
import type { Shutter } from './Shutter';

/** Covers the picture until the recording starts. A press anywhere cancels it. */
export function Countdown({ shutter }: { shutter: Shutter }) {
  useUiLanguage();
  const { seconds } = useStore(shutter.state);
  return (
    <Tap label={uiText('Toca para cancelar')} onPress={shutter.stop} style={styles.countdown}>
      <AppText aria-live="assertive" weight="heavy" style={styles.number}>
        {seconds}
      </AppText>
      <AppText phrase="Toca para cancelar" weight="semibold" />
    </Tap>
  );
}

export function RecordingClock({ shutter }: { shutter: Shutter }) {
  const { seconds } = useStore(shutter.state);
  return (
    <View role="timer" style={styles.clock}>
      <View style={styles.dot} />
      <AppText weight="bold" style={styles.time}>
        {paddedTimeText(seconds)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  countdown: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: 140,
    backgroundColor: SCRIM,
  },
  number: { fontSize: 120, lineHeight: 140 },
  clock: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 17,
    backgroundColor: SCRIM,
  },
  dot: { width: 9, height: 9, borderRadius: 5, backgroundColor: '#FF3B4E' },
  time: { fontVariant: ['tabular-nums'] },
});
