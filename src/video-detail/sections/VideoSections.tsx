import type { RefObject } from 'react';
import { Text, View } from 'react-native';
import type { StoredRecord } from '@/records/storedRecord';
import { useTheme } from '@/shell/theme/useTheme';
import type { PagePhase } from '../screen/useMinimizeDrag';
import type { VideoDetail } from '../video/useVideoDetail';
import { videoMetadata } from '../video/videoMetadata';

interface Props {
  video: StoredRecord;
  detail: VideoDetail;
  /** Nothing opens on a page that is on its way out. */
  phase: RefObject<PagePhase>;
}

/** What stands under the player. */
export function VideoSections({ video }: Props) {
  const { theme } = useTheme();
  return (
    <View style={{ padding: 16 }}>
      <Text style={{ color: theme.text, fontSize: 19 }}>{videoMetadata(video).videoTitle}</Text>
    </View>
  );
}
