import { useEffect, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useExternalVideo } from '@/playback/ExternalVideoProvider';
import { useOwnPlayer } from '@/playback/VideoProvider';
import { getAppleMusicBestArtwork, type MusicItem } from '@/services/external/musicCatalogue';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { useGoBack } from '@/shell/controls/useGoBack';
import { AppText } from '@/shell/text/AppText';
import { videoPage } from '@/widgets/video-card/homeItem';
import { DetailLayout, usePageColors } from '../screen/DetailLayout';
import { detailGeometry } from '../screen/detailGeometry';
import { VideoLoading, VideoUnavailable } from '../screen/notices';
import { type PagePhase, useMinimizeDrag } from '../screen/useMinimizeDrag';
import { VideoSuggestions } from '../suggestions/VideoSuggestions';
import { MusicInformation } from './MusicInformation';
import { MusicKitPlayerComponent } from './MusicKitPlayerComponent';
import { NextMusic } from './NextMusic';
import { useSong } from './useSong';

const PANEL_HEIGHT = 380;
const NO_SONG = { icon: 'musical-notes-outline', title: 'Canción no disponible' } as const;

/** The page of a song from the music catalogue. It pauses an own video and closes an outside one, so that only it sounds. */
export function MusicDetail({ trackId }: { trackId: string }) {
  const colors = usePageColors();
  const { width, height } = useWindowDimensions();
  const geometry = detailGeometry(width, height, useSafeAreaInsets(), PANEL_HEIGHT);
  const { track, loading, isChanging, queue, queueLoading, pick } = useSong(trackId);
  const own = useOwnPlayer();
  const closeOutsideVideo = useExternalVideo().close;
  useEffect(() => {
    own.makeRoom();
    closeOutsideVideo();
  }, [own, closeOutsideVideo]);

  const phase = useRef<PagePhase>('open');
  const goBack = useGoBack();
  const close = () => {
    if (phase.current === 'closing') return;
    phase.current = 'closing';
    goBack();
  };
  const drag = useMinimizeDrag({
    phase,
    geometry,
    leave() {
      own.minimize();
      close();
      return true;
    },
  });
  const play = (next?: MusicItem) => {
    if (next && phase.current !== 'closing') pick(next);
  };
  const advance = () => play(queue[0]);

  if (!track && loading) return <VideoLoading style={colors} text="Preparando música..." />;
  if (!track) return <VideoUnavailable style={colors} missing={NO_SONG} onBack={close} />;
  return (
    <DetailLayout
      id={track.id}
      geometry={geometry}
      drag={drag}
      canDrag={!isChanging}
      staysOpaque
      onClose={close}
      player={
        <MusicKitPlayerComponent
          key={track.id}
          songId={track.id}
          title={track.title}
          artist={track.artist}
          artwork={getAppleMusicBestArtwork(track)}
          duration={track.duration}
          onNext={advance}
          onEnd={advance}
          onClose={close}
        />
      }
      sideList={
        <VideoSuggestions
          sections={queue.length > 0 ? [{ id: 'next', title: 'Más para ti', data: queue.map(suggestionOf) }] : []}
          loading={queueLoading}
          onSelect={(id) => play(queue.find((song) => song.id === id))}
        />
      }
    >
      {isChanging && (
        <View style={styles.changing}>
          <VeskLoader />
          <AppText phrase="Preparando siguiente canción..." variant="note" color="secondaryText" />
        </View>
      )}
      <MusicInformation track={track} />
      {!geometry.tablet && <NextMusic tracks={queue} loading={queueLoading} onPressTrack={play} />}
    </DetailLayout>
  );
}

function suggestionOf(song: MusicItem) {
  const { id, title, artist, duration } = song;
  const thumbnail = getAppleMusicBestArtwork(song) ?? undefined;
  return { id, title, page: videoPage(song), thumbnail, subtitle: artist, duration };
}

const styles = StyleSheet.create({
  changing: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, paddingTop: 12 },
});
