import { StyleSheet } from 'react-native';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { COVERS, coverOf } from '@/records/readers';
import type { VideoRecord } from '@/records/video';
import { useWorking } from '@/shell/controls/useWorking';
import { ClipView } from '@/shell/media/ClipView';
import { useVideoLike } from '@/video-detail/engagement/useVideoLike';
import { ShortStage } from '../overlay/ShortStage';
import { StateCard } from '../overlay/StateCard';
import { Timeline } from '../overlay/Timeline';
import { type ShortPageProps, shortPlaybackUri } from '../shortItem';
import { ShortActions } from './ShortActions';
import { ShortCaption } from './ShortCaption';
import { ShortInReview } from './ShortInReview';
import { useShortPlayback } from './useShortPlayback';
import { useTaps } from './useTaps';

/** The page of a short that was published here. */
export function NativeShortPlayer(props: ShortPageProps<VideoRecord>) {
  const { item, active, near, muted, bottom, onComments, onChanged } = props;
  useUiLanguage();
  const uri = shortPlaybackUri(item);
  const { clipProps, state, paused, elapsed, duration, seek, togglePaused, retry } = useShortPlayback(
    item,
    active,
    near,
  );
  const { liked, likeCount, toggleLike } = useVideoLike(item, { forMissions: false, onStored: onChanged });
  const like = useWorking(toggleLike).run;
  const tap = useTaps(togglePaused, () => liked || like());
  const cover = coverOf(item, COVERS.short);

  return (
    <>
      <ShortStage cover={cover} paused={paused && uri !== undefined} onTap={tap}>
        {near && uri && state !== 'failed' ? (
          <ClipView {...clipProps} uri={uri} muted={muted || !active} fit="contain" style={styles.clip} />
        ) : null}
      </ShortStage>
      {active && uri && <PlaybackCard state={state} onRetry={retry} />}
      {active && !uri && <ShortInReview short={item} onChanged={onChanged} />}
      <ShortActions
        short={item}
        bottom={bottom}
        liked={liked}
        likes={liked || Array.isArray(item.likedBy) ? likeCount : item.likes}
        onLike={like}
        onComments={onComments}
      />
      <ShortCaption short={item} active={active} bottom={bottom} />
      <Timeline elapsed={elapsed} duration={duration} bottom={bottom} onSeek={seek} />
    </>
  );
}

function PlaybackCard({ state, onRetry }: { state: 'loading' | 'loaded' | 'failed'; onRetry: () => void }) {
  switch (state) {
    case 'failed':
      return (
        <StateCard
          icon="cloud-offline-outline"
          title="No pudimos reproducir este short"
          text="Comprueba tu conexión e inténtalo de nuevo."
          action={{ title: 'Reintentar', onPress: onRetry }}
        />
      );
    case 'loading':
      return <StateCard icon="ellipsis-horizontal" title="Preparando tu short" text="Un momento más…" />;
    case 'loaded':
      return null;
  }
}

const styles = StyleSheet.create({
  // See-through, so that the cover shows until the first frame.
  clip: { position: 'absolute', inset: 0, backgroundColor: 'transparent' },
});
