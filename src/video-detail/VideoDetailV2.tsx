import { useRouter } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useCallback, useEffect, useRef } from 'react';
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PlayerDragSurface } from '@/playback/PlayerDragSurface';
import { VideoPlayer } from '@/playback/VideoPlayer';
import { isRecordId } from '@/records/recordId';
import { useGoBack } from '@/shell/controls/useGoBack';
import { STAGE } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { creatorNameOf, useVideoAuthor } from './creator/videoAuthor';
import { useVideoAnalytics } from './engagement/useVideoAnalytics';
import { detailGeometry } from './screen/detailGeometry';
import { EmptyPlayer } from './screen/EmptyPlayer';
import { frameMotion } from './screen/frameMotion';
import { MiniBarPreview } from './screen/MiniBarPreview';
import { MoveCover } from './screen/MoveCover';
import { MoveFailedNotice, RestoringVideo, VideoLoading, VideoUnavailable } from './screen/notices';
import { beginMove, endMove } from './screen/pendingMove';
import { TabletToolbar } from './screen/TabletToolbar';
import { useDetailPlayer } from './screen/useDetailPlayer';
import { type PagePhase, useMinimizeDrag } from './screen/useMinimizeDrag';
import { useMoveCover } from './screen/useMoveCover';
import { OlderVideoSections } from './sections/OlderVideoSections';
import { VideoSections } from './sections/VideoSections';
import { isOlderVideo } from './video/requestVideo';
import { useVideoDetail } from './video/useVideoDetail';

const PAGE = { dark: '#0F0F10', light: '#FFFFFF' };

/** The page of one of the app's own videos. The page beneath shows through while the player is pulled down. */
export function VideoDetailV2({ videoId }: { videoId: string }) {
  const id = isRecordId(videoId) ? videoId : '';
  const router = useRouter();
  const { resolvedMode } = useTheme();
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const geometry = detailGeometry(window.width, window.height, insets);
  const phase = useRef<PagePhase>('open');

  const { video: record, loading, isUnavailable, retry } = useVideoDetail(id);
  const author = useVideoAuthor(record);
  const { registerView } = useVideoAnalytics(id, record);
  const moveTo = useCallback(
    (target: string) => {
      phase.current = 'moving';
      router.replace({ pathname: '/video/videoDetailV2', params: { id: target, mediaType: 'video' } });
    },
    [router],
  );
  const player = useDetailPlayer({
    id,
    record,
    phase,
    creatorName: record ? creatorNameOf(record) || (author?.name ?? '') : '',
    onQueueMoved: moveTo,
  });
  const { own, holdsVideo, shown, preparedNextVideo, trackAvailability } = player;
  const cover = useMoveCover(id, player.isLoaded || player.hasFailed);

  const goBack = useGoBack();
  const drag = useMinimizeDrag({
    phase,
    geometry,
    leave() {
      if (!holdsVideo || !shown.playbackUri) return false;
      phase.current = 'leaving';
      own.minimize();
      goBack();
      return true;
    },
  });

  const close = () => {
    if (phase.current === 'closing') return;
    phase.current = 'closing';
    endMove();
    drag.reset();
    own.close();
    goBack();
  };
  useClosedFromOutside(phase, own.close);

  const openInPlace = (target: string) => {
    if (!target || target === id || phase.current !== 'open' || cover.isCovered) return;
    beginMove(target);
    drag.reset();
    moveTo(target);
  };
  const goToNext = () => {
    if (phase.current === 'closing' || own.goToPlaybackTrack('next', id, true)) return;
    openInPlace(preparedNextVideo?.id ?? '');
  };

  // The page of shorts doesn't read the older collection.
  const isOlder = isOlderVideo(record);
  const isShort = !isOlder && (record?.contentType === 'short' || record?.kind === 'short');
  useEffect(() => {
    if (!isShort) return;
    phase.current = 'moving';
    own.close();
    router.replace({ pathname: '/shorts/[id]', params: { id } });
  }, [isShort, own, router, id]);
  useEffect(() => {
    if (isUnavailable && holdsVideo) own.close();
  }, [isUnavailable, holdsVideo, own]);

  const colors = { backgroundColor: PAGE[resolvedMode] };
  if (!holdsVideo && !cover.hasFailed && (loading || isShort)) return <VideoLoading style={colors} />;
  if (isUnavailable || (!record && !holdsVideo)) {
    return <VideoUnavailable style={colors} onRetry={retry} onBack={close} />;
  }

  const Sections = isOlder ? OlderVideoSections : VideoSections;
  const motion = frameMotion(drag.progress, geometry);
  const { frame, toolbarHeight, tablet } = geometry;
  const panel = { width: frame.width, height: frame.height + toolbarHeight, left: frame.x };
  const countView = async () => {
    // Refused until the page, its record and the player agree: the player asks again.
    if (!record || !player.isLoaded || phase.current === 'leaving' || phase.current === 'closing') {
      throw new Error('Video view: source is not ready.');
    }
    await registerView();
  };

  return (
    <View style={styles.page}>
      <StatusBar style={cover.isCovered || resolvedMode === 'dark' ? 'light' : 'dark'} />
      <Animated.View style={[StyleSheet.absoluteFill, colors, motion.background]} />
      <View style={[styles.column, { paddingTop: insets.top }]}>
        <Animated.View style={[styles.panel, panel, motion.panel]}>
          <PlayerDragSurface
            frame={frame}
            toolbarHeight={toolbarHeight}
            enabled={!cover.isCovered}
            handlers={drag.handlers}
          >
            {tablet && <TabletToolbar height={toolbarHeight} onClose={close} />}
            {shown.playbackUri ? (
              <VideoPlayer
                containerHeight={frame.height}
                title={shown.title}
                creatorName={shown.creatorName}
                hasNext={preparedNextVideo !== undefined}
                onNext={trackAvailability.next || preparedNextVideo ? goToNext : undefined}
                onPrevious={trackAvailability.previous ? () => own.goToPlaybackTrack('previous', id, true) : undefined}
                onEnd={goToNext}
                onView={countView}
                onCloseVideo={close}
              />
            ) : (
              <EmptyPlayer height={frame.height} onClose={close} />
            )}
          </PlayerDragSurface>
        </Animated.View>
        <Animated.View style={[styles.content, { width: frame.width, left: frame.x }, motion.content]}>
          <ScrollView
            key={id}
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.sections}
          >
            {cover.hasFailed && <MoveFailedNotice onBack={goBack} />}
            {record ? (
              <Sections key={id} video={record} author={author} phase={phase} />
            ) : (
              <RestoringVideo onRetry={retry} />
            )}
          </ScrollView>
        </Animated.View>
      </View>
      {cover.isCovered && <MoveCover top={insets.top} onClose={close} />}
      {holdsVideo && <MiniBarPreview progress={drag.progress} />}
    </View>
  );
}

/** The browser's own way back takes the page away without asking it: then nothing plays on either. */
function useClosedFromOutside(phase: { readonly current: PagePhase }, close: () => void): void {
  useEffect(
    () => () => {
      if (phase.current === 'leaving' || phase.current === 'moving') return;
      endMove();
      close();
    },
    [phase, close],
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { flex: 1 },
  panel: { zIndex: 2, overflow: 'hidden', backgroundColor: STAGE },
  content: { flex: 1 },
  sections: { paddingBottom: 80 },
});
