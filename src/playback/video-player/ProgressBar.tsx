import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { clockText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useStore } from '@/state/Store';
import type { OwnPlayer } from '../own-player/OwnPlayer';
import { toMillis } from '../own-player/playbackState';
import { KEY_STEP } from './useMouseAndKeys';
import { useSeekBar } from './useSeekBar';

const TRACK = 'rgba(255,255,255,0.35)';
const BUFFERED = 'rgba(210,210,215,0.85)';
const STEPS = { ArrowLeft: -KEY_STEP, ArrowRight: KEY_STEP };

interface Props {
  own: OwnPlayer;
  /** Gets milliseconds. */
  onSeek: (position: number) => void;
  onFullscreen: () => void;
  fullscreen: boolean;
  controlsVisible: boolean;
}

/** Time line and seek bar. With the controls hidden a thin line stays, and can still be dragged. */
export function ProgressBar({ own, onSeek, onFullscreen, fullscreen, controlsVisible }: Props) {
  const insets = useSafeAreaInsets();
  const total = useStore(own.state, ({ durationMillis }) => durationMillis);
  const position = useStore(own.position);
  // While the video loads, its length isn't known, and keys already move it.
  const playerPosition = total > 0 ? Math.min(position, total) : position;
  const { dragged, width, strip } = useSeekBar({ position: playerPosition, duration: total, steps: STEPS, onSeek });
  const shown = dragged ?? playerPosition;
  const played = total > 0 ? shown / total : 0;
  const buffered = total > 0 ? Math.min(total, Math.max(toMillis(own.player.bufferedPosition), shown)) / total : 0;
  const isDragging = dragged !== null;
  const diameter = isDragging ? 16 : 12;
  const thumbLeft = Math.min(Math.max(0, played * width - diameter / 2), Math.max(0, width - diameter));
  const place = fullscreen && {
    left: Math.max(16, insets.left),
    right: Math.max(16, insets.right),
    bottom: Math.max(12, insets.bottom),
  };

  return (
    <View style={[styles.bar, place]}>
      {controlsVisible && (
        <View style={[styles.timeLine, fullscreen && styles.wideTimeLine]}>
          <AppText variant="caption" color="onFill" style={styles.time}>
            {clockText(shown / 1000)} / {clockText(total / 1000)}
          </AppText>
          <Tap
            label={uiText(fullscreen ? 'Cerrar pantalla completa' : 'Pantalla completa')}
            onPress={onFullscreen}
            pressedStyle={styles.pressed}
            style={styles.fullscreen}
          >
            <Icon name={fullscreen ? 'contract' : 'expand'} size={22} color={ON_FILL} />
          </Tap>
        </View>
      )}
      <View
        {...strip}
        aria-label={uiText('Posición del video')}
        aria-valuemin={0}
        aria-valuemax={Math.round(total / 1000)}
        aria-valuenow={Math.round(shown / 1000)}
        aria-valuetext={clockText(shown / 1000)}
        style={styles.strip}
      >
        <View style={styles.track}>
          <View
            style={[styles.segment, styles.buffered, { left: `${played * 100}%`, right: `${100 - buffered * 100}%` }]}
          />
          <View style={[styles.segment, styles.played, { width: `${played * 100}%` }]} />
        </View>
        {(controlsVisible || isDragging) && (
          <View style={[styles.thumb, { left: thumbLeft, width: diameter, height: diameter }]} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, zIndex: 110, pointerEvents: 'box-none' },
  timeLine: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    marginHorizontal: 16,
    marginBottom: 5,
    pointerEvents: 'box-none',
  },
  wideTimeLine: { marginHorizontal: 24 },
  time: {
    fontVariant: ['tabular-nums'],
    textShadowColor: 'rgba(0,0,0,0.7)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
    pointerEvents: 'none',
  },
  fullscreen: { width: 44, height: 44, marginBottom: -13, alignItems: 'flex-end', justifyContent: 'center' },
  pressed: { opacity: 0.68 },
  strip: { height: 32, justifyContent: 'flex-end', userSelect: 'none', cursor: 'pointer' },
  track: { height: 3, backgroundColor: TRACK, pointerEvents: 'none' },
  segment: { position: 'absolute', top: 0, bottom: 0 },
  buffered: { backgroundColor: BUFFERED },
  played: { left: 0, backgroundColor: VESK_PRIMARY },
  thumb: {
    position: 'absolute',
    bottom: -4.5,
    borderRadius: 8,
    borderWidth: 2,
    borderColor: VESK_PRIMARY,
    backgroundColor: ON_FILL,
    boxShadow: '0 1px 4px rgba(0,0,0,0.4)',
    pointerEvents: 'none',
  },
});
