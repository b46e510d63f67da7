import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGoBack } from '@/shell/controls/useGoBack';
import { useHardwareBack } from '@/shell/controls/useHardwareBack';
import { STAGE } from '@/shell/theme/palettes';
import { useStore } from '@/state/Store';
import { useVideoAudioSession } from './audioSession';
import { useOwnPlayer } from './VideoProvider';
import { FullscreenPlayerModal } from './video-player/FullscreenPlayerModal';
import { PlayerFrame } from './video-player/PlayerFrame';
import { useVideoFullscreen } from './video-player/useVideoFullscreen';
import { type NavigationAction, useVideoNavigation } from './video-player/useVideoNavigation';
import { useVideoPlaybackEngine } from './video-player/useVideoPlaybackEngine';

interface Props {
  containerHeight?: number;
  title?: string;
  creatorName?: string;
  /** There is a next video, so the button for it works. */
  hasNext?: boolean;
  onNext?: NavigationAction;
  onPrevious?: NavigationAction;
  /** The video has ended, and there is no `onNext`. */
  onEnd?: NavigationAction;
  /** Called once a second of the video has played. If it rejects, it is called again. */
  onView?: () => unknown;
  /** Closes the page around the player; without it the player closes itself and goes back. */
  onCloseVideo?: () => void;
}

/** The app's own player as a page shows it. While the video is in the mini bar, a black box stands here. */
export function VideoPlayer(props: Props) {
  const {
    containerHeight = 260,
    title = 'Korvex',
    creatorName = '',
    hasNext,
    onView,
    onCloseVideo,
    ...actions
  } = props;
  const { onNext, onPrevious, onEnd } = actions;
  const own = useOwnPlayer();
  const isFull = useStore(own.state, ({ mode }) => mode === 'full');
  // While another page covers this one, the video plays on in that page's player or in the mini bar. This player then
  // draws no picture, counts no view, doesn't go on at the end and leaves the back button alone.
  const isFocused = useIsFocused();
  const goBack = useGoBack();
  const isClosed = useRef(false);
  const { triggerNext, triggerPrevious } = useVideoNavigation(actions);
  // Before the engine, which must stay paused while full screen is open.
  const window = useVideoFullscreen({ own, ...actions });
  const engine = useVideoPlaybackEngine(own, {
    suppressed: window.heldBack,
    onView: isFocused ? onView : undefined,
    onFinish: () => (isFocused && !isClosed.current ? triggerNext('finish') : undefined),
  });
  useVideoAudioSession(engine.own.player);

  const { endHandOver } = window;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another source ends the hand-over.
  useEffect(endHandOver, [engine.sourceKey]);

  const close = () => {
    if (isClosed.current) return;
    isClosed.current = true;
    if (onCloseVideo) {
      onCloseVideo();
      return;
    }
    own.close();
    goBack();
  };
  const back = () => {
    if (window.showFullscreen) window.closeFullscreen();
    // The page's close button lies where full screen's was: the second tap of a double tap must not reach it.
    else if (!window.hasJustClosed()) close();
  };
  useHardwareBack(back, isFocused);
  const unlessClosed =
    <Rest extends unknown[]>(action: (...rest: Rest) => void) =>
    (...rest: Rest) => {
      if (!isClosed.current) action(...rest);
    };

  return (
    <View style={[styles.frame, { height: containerHeight }]}>
      {isFull && isFocused && (
        <PlayerFrame
          engine={engine}
          title={title}
          creatorName={creatorName}
          fullscreen={false}
          onPlayPause={unlessClosed(engine.togglePlayPause)}
          onSeek={unlessClosed(engine.seekTo)}
          onBack={back}
          onFullscreen={window.openFullscreen}
          onNext={onNext || hasNext ? () => void triggerNext('button') : undefined}
          onPrevious={onPrevious && (() => void triggerPrevious())}
        />
      )}
      {window.showFullscreen && (
        <FullscreenPlayerModal
          title={title}
          creatorName={creatorName}
          videoUri={engine.currentSource}
          startAt={window.openedAt.current}
          onClose={window.closeFullscreen}
          onNext={onNext && window.leaveForNext}
          onPrevious={onPrevious && window.leaveForPrevious}
          onEnd={onEnd || onNext ? window.leaveAtEnd : undefined}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: '100%', overflow: 'hidden', backgroundColor: STAGE },
});
