import { memo, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';

interface Props {
  isPlaying: boolean;
  /** Loading or buffering: the button shows a loader but still works. */
  isWaiting: boolean;
  /** A message and a retry button replace the play button. */
  hasFailed: boolean;
  onPlayPause: () => void;
  onNext?: () => void;
  onPrevious?: () => void;
  /** Larger, for the full-screen window. */
  expanded: boolean;
}

export const CenterControls = memo(function CenterControls(props: Props) {
  const { isPlaying, isWaiting, hasFailed, onPlayPause, onNext, onPrevious, expanded } = props;
  useUiLanguage();
  return (
    <View style={[styles.row, { gap: expanded ? 28 : 22 }]}>
      <SkipButton icon="play-skip-back" label="Anterior" onPress={onPrevious} expanded={expanded} />
      {hasFailed ? (
        <Failure onRetry={onPlayPause} />
      ) : (
        <PlayButton isPlaying={isPlaying} isWaiting={isWaiting} onPress={onPlayPause} expanded={expanded} />
      )}
      <SkipButton icon="play-skip-forward" label="Siguiente" onPress={onNext} expanded={expanded} />
    </View>
  );
});

function Failure({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={styles.failure}>
      <AppText role="alert" phrase="No se pudo cargar el video" weight="semibold" color="onFill" centered />
      <PrimaryButton title="Reintentar" onPress={onRetry} style={styles.retry} />
    </View>
  );
}

interface SkipProps {
  icon: 'play-skip-back' | 'play-skip-forward';
  label: string;
  onPress?: () => void;
  expanded: boolean;
}

function SkipButton({ icon, label, onPress, expanded }: SkipProps) {
  return (
    <Tap
      label={uiText(label)}
      onPress={onPress}
      disabled={!onPress}
      pressedStyle={styles.pressed}
      style={[styles.skip, !onPress && styles.unavailable]}
    >
      <Icon name={icon} size={expanded ? 31 : 27} color={ON_FILL} />
    </Tap>
  );
}

interface PlayProps extends Pick<Props, 'isPlaying' | 'isWaiting' | 'expanded'> {
  onPress: () => void;
}

function PlayButton({ isPlaying, isWaiting, onPress, expanded }: PlayProps) {
  const [scale] = useState(() => new Animated.Value(1));
  const spring = (toValue: number) => () =>
    Animated.spring(scale, { toValue, speed: 35, bounciness: 3, useNativeDriver: NATIVE_DRIVER }).start();
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Tap
        label={uiText(isPlaying ? 'Pausar' : 'Reproducir')}
        onPress={onPress}
        onPressIn={spring(0.92)}
        onPressOut={spring(1)}
        pressedStyle={null}
        style={expanded ? styles.largePlay : styles.play}
      >
        {isWaiting && isPlaying ? (
          <VeskLoader size="large" color={ON_FILL} />
        ) : (
          <Icon
            name={isPlaying ? 'pause' : 'play'}
            size={expanded ? 46 : 38}
            color={ON_FILL}
            style={!isPlaying && styles.centredPlay}
          />
        )}
      </Tap>
    </Animated.View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
/** Keeps the white signs readable on a white picture. */
const plate = { ...centred, backgroundColor: 'rgba(6,6,12,0.5)' } as const;

const styles = StyleSheet.create({
  row: { ...StyleSheet.absoluteFill, ...centred, flexDirection: 'row', pointerEvents: 'box-none' },
  failure: { ...centred, flexShrink: 1, gap: 12 },
  retry: { minHeight: 44 },
  skip: { ...plate, width: 46, height: 46, borderRadius: 23 },
  unavailable: { opacity: 0.23 },
  pressed: { opacity: 0.55 },
  play: { ...plate, width: 62, height: 62, borderRadius: 31 },
  largePlay: { ...plate, width: 74, height: 74, borderRadius: 37 },
  centredPlay: { left: 3 },
});
