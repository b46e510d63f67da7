import { StyleSheet } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { SideScroller } from '@/shell/lists/SideScroller';
import { ActionButton, type VideoAction } from './ActionButton';
import { AnimatedLikeButton } from './AnimatedLikeButton';

interface VideoActionsProps {
  liked: boolean;
  likeCount: number;
  saved: boolean;
  onLike: () => unknown;
  onComment: () => unknown;
  onShare: () => unknown;
  onSave: () => unknown;
  onAddToPlaylist: () => unknown;
  onOpenMyPlaylists: () => unknown;
  onReport: () => unknown;
}

/** What people can do with a video, in one line that scrolls sideways. */
export function VideoActions({ liked, likeCount, saved, onLike, ...on }: VideoActionsProps) {
  const t = useKeyedText();
  const actions: VideoAction[] = [
    { name: 'comment', icon: 'chatbubble-outline', label: t('comment'), onPress: on.onComment },
    { name: 'share', icon: 'paper-plane-outline', label: t('share'), onPress: on.onShare },
    {
      name: 'save',
      icon: saved ? 'bookmark' : 'bookmark-outline',
      label: saved ? t('saved') : t('save'),
      accent: 'purple',
      selected: saved,
      onPress: on.onSave,
    },
    {
      name: 'add-playlist',
      icon: 'add-circle-outline',
      label: t('add_playlist'),
      accent: 'purple',
      onPress: on.onAddToPlaylist,
    },
    {
      name: 'my-playlists',
      icon: 'albums-outline',
      label: t('my_playlists'),
      accent: 'purple',
      onPress: on.onOpenMyPlaylists,
    },
    { name: 'report', icon: 'flag-outline', label: t('report'), accent: 'danger', onPress: on.onReport },
  ];
  return (
    <SideScroller
      nestedScrollEnabled
      directionalLockEnabled
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={styles.actions}
    >
      <AnimatedLikeButton liked={liked} likeCount={likeCount} onLike={onLike} />
      {actions.map((action) => (
        <ActionButton key={action.name} {...action} />
      ))}
    </SideScroller>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, marginTop: 16 },
  actions: { gap: 8, paddingHorizontal: 16 },
});
