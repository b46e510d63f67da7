import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { passOnHardwareBack } from '@/platform/input/hardwareBack';
import { createMediaPlayer } from '@/platform/video/mediaPlayer';
import { onTrackPress, setTrackButtons } from '@/platform/video/trackButtons';
import { enterFullWindow } from '@/platform/window/fullWindow';
import { useHardwareBack } from '@/shell/controls/useHardwareBack';
import { WindowHosts } from '@/shell/layout/WindowHosts';
import { STAGE } from '@/shell/theme/palettes';
import { useLatest } from '@/state/useLatest';
import { useVideoAudioSession } from '../audioSession';
import { OwnPlayer } from '../own-player/OwnPlayer';
import { useOwnPlayer, useVideo } from '../VideoProvider';
import { PlayerFrame } from './PlayerFrame';
import { useLandscape } from './useLandscape';
import { type NavigationAction, useVideoNavigation } from './useVideoNavigation';
import { useVideoPlaybackEngine } from './useVideoPlaybackEngine';

interface Props {
  title: string;
  creatorName: string;
  videoUri: string;
  /** Milliseconds. */
  startAt: number;
  onClose: () => void;
  onNext?: NavigationAction;
  onPrevious?: NavigationAction;
  onEnd?: NavigationAction;
}

/** The full-screen modal: plays the same address on a second player, in landscape. */
export function FullscreenPlayerModal(props: Props) {
  const leave = useLandscape(props.onClose);
  const latestLeave = useLatest(leave);
  useEffect(() => enterFullWindow(() => latestLeave.current()), []);
  useHardwareBack(leave);

  return (
    <Modal
      visible
      animationType="none"
      presentationStyle="fullScreen"
      supportedOrientations={['portrait', 'landscape', 'landscape-left', 'landscape-right']}
      onRequestClose={() => passOnHardwareBack(leave)}
    >
      <StatusBar hidden animated={false} style="light" />
      {/* The page beneath stays upright, and so do its safe areas. */}
      <SafeAreaProvider>
        <View style={styles.window}>{props.videoUri !== '' && <FullscreenPlayer {...props} onClose={leave} />}</View>
        <WindowHosts />
      </SafeAreaProvider>
    </Modal>
  );
}

function FullscreenPlayer({ title, creatorName, videoUri, startAt, onClose, ...actions }: Props) {
  const own = usePlayerOfItsOwn({ title, creatorName, videoUri, startAt });
  const { triggerNext, triggerPrevious } = useVideoNavigation(actions);
  const engine = useVideoPlaybackEngine(own);
  useVideoAudioSession(own.player);
  useEffect(() => {
    own.onEnd = () => triggerNext('finish');
  }, [own, triggerNext]);

  const { previous, next } = useVideo().trackAvailability;
  useEffect(() => {
    setTrackButtons(own.player, previous, next);
    return onTrackPress(own.player, (direction) => {
      void (direction === 'next' ? triggerNext('button') : triggerPrevious());
    });
  }, [own, previous, next, triggerNext, triggerPrevious]);

  return (
    <PlayerFrame
      engine={engine}
      title={title}
      creatorName={creatorName}
      fullscreen
      onPlayPause={engine.togglePlayPause}
      onSeek={engine.seekTo}
      onBack={onClose}
      onFullscreen={onClose}
      onNext={actions.onNext && (() => void triggerNext('button'))}
      onPrevious={actions.onPrevious && (() => void triggerPrevious())}
    />
  );
}

type Playing = Pick<Props, 'title' | 'creatorName' | 'videoUri' | 'startAt'>;

function usePlayerOfItsOwn({ title, creatorName, videoUri, startAt }: Playing): OwnPlayer {
  const onPage = useOwnPlayer();
  const [own] = useState(() => new OwnPlayer(createMediaPlayer()));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it starts once, with what the window was opened for.
  useEffect(() => {
    const { video: shown, durationMillis } = onPage.state.get();
    own.setSpeed(onPage.speed.get());
    const item = { id: 'fullscreen', videoUri, title, creatorName, duration: durationMillis / 1000 };
    own.setVideo(item, { millis: startAt, isPaused: false });
    return () => {
      onPage.setSpeed(own.speed.get());
      const { millis, isPaused } = own.cover();
      own.release();
      // In the background the page may have gone on to the next video already.
      if (onPage.state.get().video?.id !== shown?.id) return;
      onPage.seekTo(millis);
      if (isPaused) onPage.pause();
      else onPage.play();
    };
  }, [own]);
  return own;
}

const styles = StyleSheet.create({ window: { flex: 1, backgroundColor: STAGE } });
