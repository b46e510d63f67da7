import { useIsFocused } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { usePageBack } from '@/shell/controls/useHardwareBack';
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
  containerHeight: number;
  title: string;
  creatorName: string;
  onNext?: NavigationAction;
  onPrevious?: NavigationAction;
  /** Called once a second of the video has played. If it rejects, it is called again. */
  onView?: () => unknown;
  onClose: () => void;
  onMinimize?: () => void;
}

/** The app's own player as a page shows it. While the video is in the mini bar, a black box stands here. */
export function VideoPlayer({ containerHeight, title, creatorName, onView, onClose, onMinimize, ...actions }: Props) {
  const { onNext, onPrevious } = actions;
  const own = useOwnPlayer();
  const mode = useStore(own.state, (state) => state.mode);
  const isOnPage = mode === 'full' || mode === 'fullscreen';
  // While another page covers this one, the player is that page's. This view then draws no picture, counts no view and
  // leaves the back button alone.
  const isFocused = useIsFocused();
  const { triggerNext, triggerPrevious } = useVideoNavigation(actions);
  const window = useVideoFullscreen({ own, ...actions });
  const engine = useVideoPlaybackEngine(own, isFocused ? onView : undefined);
  useVideoAudioSession(mode === 'full' && isFocused ? own.player : null);

  const back = () => {
    if (window.showFullscreen) window.closeFullscreen();
    // The page's close button lies where full screen's was: the second tap of a double tap must not reach it.
    else if (!window.hasJustClosed()) onClose();
  };
  usePageBack(back, isFocused);

  return (
    <View style={[styles.frame, { height: containerHeight }]}>
      {isOnPage && isFocused && (
        <PlayerFrame
          engine={engine}
          title={title}
          creatorName={creatorName}
          fullscreen={false}
          onPlayPause={engine.togglePlayPause}
          onSeek={engine.seekTo}
          onBack={back}
          onFullscreen={window.openFullscreen}
          onNext={onNext && (() => void triggerNext('button'))}
          onPrevious={onPrevious && (() => void triggerPrevious())}
          onMinimize={onMinimize}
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
          onEnd={window.leaveForNext}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: '100%', overflow: 'hidden', backgroundColor: STAGE },
});
