/*
 * Lets the user cut a video by moving two sliders under a player and a strip of frames. The clip
 * reports its length once it has loaded; that sets the range of the sliders, moves the end to the
 * full length and starts the loading of the frames. Times are kept in milliseconds here, while the
 * clip counts in seconds, so they are converted on the way in and out.
 */
import { useIsFocused, useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/shell/controls/IconButton';
import { SideScroller } from '@/shell/lists/SideScroller';
import { type ClipHandle, ClipView } from '@/shell/media/ClipView';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { Stage } from '@/widgets/Stage';
import { TimeSlider } from '@/widgets/TimeSlider';
import { routeAddress } from '../routeAddress';
import { StepFooter } from '../StepFooter';
import { StageHeader } from '../stage/StageHeader';
import { timeText } from '../timeText';
import { useLeave } from '../useLeave';
import { useFrameStrip } from './useFrameStrip';

/** Chooses the start and the end of a video with two sliders, and opens the editor with them. */
export function VideoTrimScreen({ video }: { video?: string }) {
  const router = useRouter();
  const cancel = () => router.replace('/');
  return (
    <Stage>
      <StageHeader title="Recortar video" start={<IconButton icon="close" label="Cerrar" onPress={cancel} />} />
      {video ? (
        <Trimmer key={video} video={video} onCancel={cancel} />
      ) : (
        <AppText phrase="No se encontró el video" style={styles.missing} />
      )}
    </Stage>
  );
}

/**
 * Keyed by the video's address above, so another video starts with fresh state instead of the last
 * one's cut.
 */
function Trimmer({ video, onCancel }: { video: string; onCancel: () => void }) {
  const { leaveFor } = useLeave();
  const clip = useRef<ClipHandle>(null);
  // 1 means that the length isn't known yet: the frame strip loads only above it, and the sliders
  // still get a range that isn't empty.
  const [duration, setDuration] = useState(1);
  const [start, setStart] = useState(0);
  const [end, setEnd] = useState(1);
  const frames = useFrameStrip(video, duration);
  // The clip is removed when the page loses the focus and built anew when it returns, so it
  // reports its length again.
  const isFocused = useIsFocused();

  // Does nothing while no clip is mounted.
  const seek = (time: number) => clip.current?.seekTo(time / 1000);
  const learnLength = ({ duration: seconds }: { duration: number }) => {
    // 12.5 seconds become 12500; a length of 0 or NaN becomes 1, which counts as unknown.
    const length = seconds * 1000 || 1;
    // A clip that is mounted again reports the same length, and going on would throw away the end
    // the user has chosen.
    if (length === duration) return;
    setDuration(length);
    setEnd(length);
  };

  // A move that would reach or pass the other slider is dropped: with the end at 5000, a start of
  // 4999 is taken and 5000 is not. The clip seeks on release, not during the drag.
  return (
    <>
      <View style={styles.player}>
        {/* Started by its own buttons, it would play on under the editor. */}
        {isFocused && (
          <ClipView ref={clip} uri={video} playing={false} controls onLoad={learnLength} style={styles.player} />
        )}
      </View>
      <View style={styles.column}>
        <SideScroller contentContainerStyle={styles.strip}>
          {frames.map((frame) => (
            <Picture key={frame} source={frame} style={styles.frame} />
          ))}
        </SideScroller>
        <AppText phrase="Inicio del recorte" weight="semibold">{` ${timeText(start)}`}</AppText>
        <TimeSlider
          label="Inicio del recorte"
          value={start}
          max={duration}
          onMove={(time) => time < end && setStart(time)}
          onRelease={seek}
        />
        <AppText phrase="Fin" weight="semibold">{` ${timeText(end)}`}</AppText>
        <TimeSlider
          label="Fin"
          value={end}
          max={duration}
          onMove={(time) => time > start && setEnd(time)}
          onRelease={seek}
        />
      </View>
      <StepFooter
        other={{ title: 'Cancelar', onPress: onCancel }}
        next={{
          title: 'Siguiente',
          onPress: () => leaveFor({ pathname: '/video-editor', params: { video: routeAddress(video), start, end } }),
        }}
      />
    </>
  );
}

/**
 * The strip's 74 are a frame of 42 and twice the padding of 16, which keeps its room before there
 * are frames.
 */
const styles = StyleSheet.create({
  missing: { margin: 'auto' },
  player: { flex: 1 },
  column: { alignSelf: 'center', width: '100%', maxWidth: 720, paddingHorizontal: 16 },
  strip: { flexGrow: 1, gap: 2, minHeight: 74, paddingVertical: 16 },
  frame: { flexGrow: 1, width: 42, aspectRatio: 1, borderRadius: 6 },
});
