import { StyleSheet, View } from 'react-native';
import { COLLECTIONS } from '@/records/collections';
import type { ContentRecord } from '@/records/content';
import { firstDisplayImage } from '@/records/displayImage';
import { listOf } from '@/records/fields';
import { type NoticePage, pageOpenedBy } from '@/records/notices';
import type { ActivityItem } from '@/services/activity/activityItem';
import { readRecord } from '@/services/data/readRecord';
import { useLoad } from '@/services/data/useLoad';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { ON_FILL } from '@/shell/theme/palettes';
import { loadedValue } from '@/state/load';

const KEEP_MS = 10 * 60_000;

async function readThumbnail(page: NoticePage | undefined) {
  const content: ContentRecord | undefined = page && (await readRecord(page.collection, page.id));
  if (!content) return undefined;
  const isVideo =
    page?.collection === COLLECTIONS.videos || Boolean(content.video || content.videoUrl || content.compressedVideo);
  const covers = isVideo ? [content.videoThumbnail, content.thumbnail] : [];
  const uri = firstDisplayImage(...covers, listOf(content.images)[0]);
  return uri ? { uri, isVideo } : undefined;
}

/** The picture of the post or video that a notice is about, if it has one. */
export function ActivityThumbnail({ item }: { item: ActivityItem }) {
  const page = pageOpenedBy(item);
  const { load } = useLoad(['activityThumbnail', page], () => readThumbnail(page), { keepMs: KEEP_MS });
  const thumbnail = loadedValue(load);
  if (!page) return null;
  return (
    // It keeps its place without a picture too: otherwise the text would wrap anew and move the rows below.
    <View style={styles.frame}>
      {thumbnail && <Picture source={thumbnail.uri} style={StyleSheet.absoluteFill} />}
      {thumbnail?.isVideo && (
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
