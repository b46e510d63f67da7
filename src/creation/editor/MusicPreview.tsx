import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { showAlert } from '@/shell/dialogs/showAlert';
import { type ClipHandle, ClipView } from '@/shell/media/ClipView';

/** A smaller drift is let be: a seek would be heard more than the drift. */
const LARGEST_DRIFT_SECONDS = 0.9;

interface Props {
  uri: string;
  playing: boolean;
  volume: number;
  /** How far the edited video has played, in seconds. */
  elapsed: number;
}

/** Plays the sound of a video along with the preview: from the window's start, and again when it is over. */
export function MusicPreview({ uri, playing, volume, elapsed }: Props) {
  const clip = useRef<ClipHandle>(null);
  const [length, setLength] = useState(0);

  useEffect(() => {
    if (!playing || length <= 0 || !clip.current) return;
    const expected = elapsed % length;
    if (Math.abs(clip.current.position() - expected) > LARGEST_DRIFT_SECONDS) clip.current.seekTo(expected);
  }, [playing, elapsed, length]);

  return (
    <ClipView
      ref={clip}
      uri={uri}
      playing={playing}
      volume={volume}
      loop
      onLoad={({ duration }) => setLength(duration)}
      onError={() => showAlert('No se pudo abrir el audio', 'Elige un video que tenga sonido.')}
      style={styles.hidden}
    />
  );
}

const styles = StyleSheet.create({
  hidden: { position: 'absolute', width: 1, height: 1, opacity: 0, pointerEvents: 'none' },
});
