import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { logFailure } from '@/platform/errorCode';
import { IconButton } from '@/shell/controls/IconButton';
import { askToConfirm, showAlert } from '@/shell/dialogs/showAlert';
import { AppText } from '@/shell/text/AppText';
import { SCRIM, VESK_PRIMARY } from '@/shell/theme/palettes';
import { Avatar } from '@/widgets/people/Avatar';
import { FollowButton } from '@/widgets/people/FollowButton';
import { getStoryTime, type Story } from '../story';
import { deleteStory, writeStoryFollow } from './storyWrites';

interface StoryHeaderProps {
  sequence: readonly Story[];
  story: Story;
  isMine: boolean;
  onClose: () => void;
}

/** One segment for each of the author's stories, and the author. */
export function StoryHeader({ sequence, story, isMine, onClose }: StoryHeaderProps) {
  const { top } = useSafeAreaInsets();
  const index = sequence.indexOf(story);

  const handleDeleteStory = async () => {
    const message = 'Esta historia dejará de estar disponible para los demás usuarios.';
    if (!(await askToConfirm({ title: 'Eliminar historia', message, confirm: 'Eliminar', destructive: true }))) return;
    await deleteStory(story.id).then(onClose, failure('DELETE STORY', 'No se pudo eliminar la historia.'));
  };

  return (
    <View style={[styles.header, { top: top + 8 }]}>
      <View style={styles.segments}>
        {sequence.map(({ id }, place) => (
          <View key={id} style={[styles.segment, place < index && styles.past, place === index && styles.current]} />
        ))}
      </View>
      <View style={styles.card}>
        <View style={styles.ring}>
          <Avatar name={story.username} picture={story.avatar} size={36} />
        </View>
        <View style={styles.texts}>
          <AppText role="heading" weight="bold" numberOfLines={1}>
            {story.username}
          </AppText>
          <AppText variant="caption" numberOfLines={1}>
            {`${getStoryTime(story.createdAt)} · ${uiText('Historia')}`}
          </AppText>
        </View>
        {isMine && <IconButton icon="ellipsis-horizontal" label="Eliminar historia" onPress={handleDeleteStory} />}
        <FollowButton
          uid={story.userId}
          write={writeStoryFollow}
          overMedia
          onFailure={failure('STORY FOLLOW', 'No se pudo actualizar el seguimiento.')}
        />
        <IconButton icon="close" label="Cerrar historia" onPress={onClose} />
      </View>
    </View>
  );
}

function failure(tag: string, message: string) {
  return (error: unknown) => {
    logFailure(tag, error);
    showAlert('Error', message);
  };
}

const styles = StyleSheet.create({
  header: { position: 'absolute', left: 13, right: 13, gap: 10 },
  segments: { flexDirection: 'row', gap: 4 },
  segment: { flex: 1, height: 3, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  past: { backgroundColor: 'rgba(255, 255, 255, 0.88)' },
  current: { backgroundColor: VESK_PRIMARY },
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 7, borderRadius: 22, backgroundColor: SCRIM },
  ring: { padding: 2, borderRadius: 22, borderWidth: 2, borderColor: VESK_PRIMARY },
  texts: { flex: 1 },
});
