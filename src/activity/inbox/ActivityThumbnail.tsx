import { StyleSheet, View } from 'react-native';
import { COLLECTIONS } from '@/records/collections';
import type { ContentCollection, ContentRecord } from '@/records/content';
import { firstDisplayImage } from '@/records/displayImage';
import { listOf, textOf } from '@/records/fields';
import type { ActivityItem } from '@/services/activity/activityItem';
import { readRecord } from '@/services/data/readRecord';
import { useLoad } from '@/services/data/useLoad';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { ON_FILL } from '@/shell/theme/palettes';
import { loadedValue } from '@/state/load';

const KEEP_MS = 10 * 60_000;

async function readThumbnail(collection: ContentCollection, id: string) {
  const content: ContentRecord | undefined = await readRecord(collection, id);
  if (!content) return undefined;
  const isVideo =
    collection === COLLECTIONS.videos || Boolean(content.video || content.videoUrl || content.compressedVideo);
  const covers = isVideo ? [content.videoThumbnail, content.thumbnail] : [];
  const uri = firstDisplayImage(...covers, listOf(content.images)[0]);
  return uri ? { uri, isVideo } : undefined;
}

/** The picture of the post or video that a notice is about, if it has one. */
export function ActivityThumbnail({ item: { videoId, postId, targetType } }: { item: ActivityItem }) {
  const collection = videoId || targetType === 'video' ? COLLECTIONS.videos : COLLECTIONS.posts;
  const id = textOf(videoId || postId);
  const { load } = useLoad(['activityThumbnail', collection, id], () => readThumbnail(collection, id), {
    enabled: id !== '',
    keepMs: KEEP_MS,
  });
  const thumbnail = loadedValue(load);
  if (!thumbnail) return null;
  return (
    <View style={styles.frame}>
      <Picture source={thumbnail.uri} style={StyleSheet.absoluteFill} />
      {thumbnail.isVideo && (
        <View style={styles.veil}>
          <View style={styles.play}>
            <Icon name="play" size={11} color={ON_FILL} />
          </View>
        </View>
      )}
    </View>
  );
}

const centered = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  // A mouse would drag the picture instead of the row.
  frame: { width: 48, height: 48, borderRadius: 9, overflow: 'hidden', pointerEvents: 'none' },
  veil: { flex: 1, backgroundColor: 'rgba(0,0,0,0.12)', ...centered },
  play: { width: 22, height: 22, borderRadius: 11, backgroundColor: 'rgba(0,0,0,0.58)', ...centered },
});
