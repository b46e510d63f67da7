/*
 * Stacks the author's information, two buttons and the description under a video, and holds no
 * state of its own. Sharing needs only the id, while a report also names the older collection,
 * because the id alone doesn't say where the record is kept. The description is the first filled
 * one of three fields, tried in the order they are listed, the same three that VideoSections
 * reads.
 */
import { StyleSheet, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { COLLECTIONS } from '@/records/collections';
import { firstFilled } from '@/records/fields';
import type { VideoRecord } from '@/records/video';
import type { Person } from '@/services/people/userRecord';
import { ActionButton } from '../actions/ActionButton';
import { reportVideo } from '../actions/reportVideo';
import { shareVideo } from '../actions/shareVideo';
import { VideoDescription } from '../actions/VideoDescription';
import { VideoInfo } from '../creator/VideoInfo';

/** What stands below a video of the older collection. Its record can't be written, so it can't be liked or saved. */
export function OlderVideoSections({ video, author }: { video: VideoRecord; author: Person | null }) {
  const t = useKeyedText();
  const { id } = video;
  return (
    <View>
      <VideoInfo video={video} author={author} />
      <View style={styles.actions}>
        <ActionButton name="share" icon="paper-plane-outline" label={t('share')} onPress={() => shareVideo(id)} />
        <ActionButton
          name="report"
          icon="flag-outline"
          label={t('report')}
          accent="danger"
          onPress={() => reportVideo(id, COLLECTIONS.olderVideos)}
        />
      </View>
      <VideoDescription description={firstFilled(video, ['description', 'descripcion', 'caption'])} />
    </View>
  );
}

const styles = StyleSheet.create({ actions: { flexDirection: 'row', gap: 8, marginTop: 16, paddingHorizontal: 16 } });
