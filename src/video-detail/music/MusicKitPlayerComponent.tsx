import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { useStore } from '@/state/Store';
import { useLatest } from '@/state/useLatest';
import { nextMusic, stopMusic } from './musicPlayer';
import { ignoreFailure, SongPlayback } from './SongPlayback';
import { SongSlider } from './SongSlider';

interface MusicPanelProps {
  /** A panel plays one song: give it the id as its key. */
  songId: string;
  title: string;
  artist: string;
  artwork: string | null;
  /** In seconds. */
  duration: number;
  autoplay?: boolean;
  /** Without it the button moves on in the player's own queue. */
  onNext?: () => void;
  /** Without it the button restarts the song. */
  onPrevious?: () => void;
  onEnd?: () => void;
  onClose: () => void;
}

/** Plays a song of the catalogue, or says why this device can't. It fills its parent. */
export function MusicKitPlayerComponent(props: MusicPanelProps) {
  const { songId, title, artist, artwork, duration, autoplay = true, onNext, onPrevious, onClose } = props;
  useUiLanguage();
  const { theme } = useTheme();
  const onEnd = useLatest(props.onEnd);
  const [playback] = useState(() => new SongPlayback({ songId, duration, autoplay, onEnd: () => onEnd.current?.() }));
  useFocusEffect(useCallback(() => playback.activate(), [playback]));
  const { loading, error, isPlaying, position } = useStore(playback.state);
  const cannotPlay = loading || error !== '';

  const previous = () => playback.isBusy || (onPrevious ? onPrevious() : playback.seekTo(0));
  const next = () => playback.isBusy || (onNext ? onNext() : nextMusic().catch(ignoreFailure));
  const close = () => {
    // Not awaited: the stop waits behind a song that is still loading.
    stopMusic().catch(ignoreFailure);
    onClose();
  };

  return (
    <View style={[styles.panel, { backgroundColor: theme.field }]}>
      <View style={styles.bar}>
        <View style={styles.barButton} />
        <View>
          <AppText phrase="REPRODUCIENDO" variant="tiny" weight="bold" color="accent" centered style={styles.caption} />
          <AppText variant="note" weight="bold" numberOfLines={1} centered>
            Korvex Music
          </AppText>
        </View>
        <IconButton icon="close" label="Cerrar reproductor" onPress={close} style={styles.barButton} />
      </View>
      <View style={styles.song}>
        <View style={[styles.artwork, { backgroundColor: theme.accentTint }]}>
          <Picture
            source={artwork ?? undefined}
            fallback={<Icon name="musical-notes" size={38} color={theme.accent} />}
            style={StyleSheet.absoluteFill}
          />
          {loading && (
            <View style={styles.veil}>
              <VeskLoader color={ON_FILL} />
            </View>
          )}
        </View>
        <AppText variant="heading" numberOfLines={1} centered style={styles.line}>
          {title || uiText('Canción')}
        </AppText>
        <AppText variant="note" color="secondaryText" numberOfLines={1} centered style={styles.line}>
          {artist || uiText('Artista')}
        </AppText>
        <SongSlider
          position={position}
          duration={duration}
          disabled={loading || duration === 0}
          onSeek={playback.seekTo}
        />
        <View style={styles.controls}>
          <IconButton icon="play-skip-back" label="Anterior" onPress={previous} />
          <Tap
            label={uiText(isPlaying ? 'Pausar' : 'Reproducir')}
            disabled={cannotPlay}
            onPress={playback.togglePlay}
            style={[styles.play, cannotPlay && styles.dimmed]}
          >
            {loading ? (
              <VeskLoader color={ON_FILL} />
            ) : (
              <Icon name={isPlaying ? 'pause' : 'play'} size={26} color={ON_FILL} />
            )}
          </Tap>
          <IconButton icon="play-skip-forward" label="Siguiente" onPress={next} />
        </View>
        {error !== '' && (
          <AppText
            role="alert"
            phrase={error}
            variant="caption"
            color="dangerText"
            numberOfLines={2}
            centered
            style={[styles.line, styles.error]}
          />
        )}
      </View>
    </View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  panel: { flex: 1 },
  bar: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
  },
  barButton: { width: 42, height: 42 },
  caption: { letterSpacing: 1.2 },
  song: { ...centred, flex: 1, paddingBottom: 8 },
  artwork: { ...centred, width: 88, height: 88, marginBottom: 12, borderRadius: 18, overflow: 'hidden' },
  veil: { ...StyleSheet.absoluteFill, ...centred, backgroundColor: SCRIM },
  line: { alignSelf: 'stretch', marginHorizontal: 24 },
  controls: { flexDirection: 'row', alignItems: 'center', gap: 28 },
  play: { ...centred, width: 54, height: 54, borderRadius: 27, backgroundColor: VESK_PRIMARY },
  dimmed: { opacity: 0.45 },
  error: { marginTop: 12 },
});
