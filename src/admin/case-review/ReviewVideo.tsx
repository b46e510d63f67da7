import { StyleSheet } from 'react-native';
import { ClipView } from '@/shell/media/ClipView';
import { STAGE } from '@/shell/theme/palettes';

interface Props {
  url: string;
  onError?: () => void;
  /** The video has played to its end. */
  onComplete?: () => void;
}

/** A video with the platform's own controls. It waits until the reviewer starts it. */
export function ReviewVideo({ url, onError, onComplete }: Props) {
  return (
    <ClipView
      uri={url}
      // What may yet be rejected isn't kept on the reviewer's device.
      cachePolicy="none"
      playing={false}
      controls
      onError={onError}
      onEnd={onComplete}
      style={styles.video}
    />
  );
}

const styles = StyleSheet.create({
  video: { width: '100%', aspectRatio: 16 / 9, borderRadius: 14, overflow: 'hidden', backgroundColor: STAGE },
});
