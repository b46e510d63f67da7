import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useAge } from '@/i18n/useAge';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import type { VideoCommentRecord } from '@/records/comments';
import { displayImageUri } from '@/records/displayImage';
import { countOf, listOf, textOf } from '@/records/fields';
import { shownName } from '@/records/names';
import { useUid } from '@/services/session';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { FoldedText } from '@/shell/text/FoldedText';
import { SCRIM } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { ContentSafetyMenu } from '@/widgets/safety-menu/ContentSafetyMenu';
import { commentAge } from './commentAge';
import { mayComment, showCommentFailure, showOwnCommentOptions } from './commentAlerts';
import { PremiumEmoji } from './PremiumEmoji';
import type { Composer } from './useComposer';
import { removeVideoComment, toggleVideoCommentLike } from './videoComments';

interface CommentRowProps {
  videoId: string;
  comment: VideoCommentRecord;
  /** Of the thread in which it is shown. */
  rootId: string;
  composer: Composer;
}

export const CommentRow = memo(function CommentRow({ videoId, comment, rootId, composer }: CommentRowProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const uid = useUid();
  const { id } = comment;
  const isReply = id !== rootId;
  const name = shownName(comment.userName);
  const ownerId = textOf(comment.userId);
  const text = textOf(comment.text);
  const replyToName = shownName(comment.replyToName);
  const liked = listOf(comment.likedBy).includes(uid);
  const age = useAge(comment.createdAt, commentAge);

  // Not awaited: the row is reused, and its button must not stay busy for the next comment.
  const like = () => {
    if (mayComment()) toggleVideoCommentLike(videoId, id, !liked).catch(showCommentFailure);
  };
  const openOptions = () =>
    showOwnCommentOptions(
      () => composer.edit(comment),
      () => removeVideoComment(videoId, id).catch(showCommentFailure),
    );

  return (
    <View testID="comment" style={[styles.row, isReply && styles.reply]}>
      <Avatar name={name || '?'} picture={displayImageUri(comment.userAvatar)} size={isReply ? 28 : 34} />
      <View style={styles.body}>
        <AppText variant="note" weight="semibold" color="secondaryText" numberOfLines={1}>
          {name || uiText('Usuario')}
        </AppText>
        {replyToName !== '' && (
          <AppText phrase="Respuesta a" variant="caption" color="accent" numberOfLines={1}>
            {` @${replyToName}`}
          </AppText>
        )}
        {text !== '' && <FoldedText text={text} selectable />}
        {isSecureMediaAddress(comment.image) && (
          <CommentImage uri={comment.image} isGif={comment.imageType === 'gif'} />
        )}
        <PremiumEmoji id={comment.premiumEmojiId} size={68} />
        <View style={styles.meta}>
          <AppText variant="caption" color="secondaryText">
            {age}
          </AppText>
          <Tap label={uiText('Responder')} onPress={() => composer.answer(comment, rootId)} style={styles.answer}>
            <AppText phrase="Responder" variant="caption" weight="bold" color="secondaryText" />
          </Tap>
          {ownerId === uid ? (
            <IconButton
              icon="ellipsis-horizontal"
              label="Opciones del comentario"
              color={theme.secondaryText}
              onPress={openOptions}
              style={styles.options}
            />
          ) : (
            <ContentSafetyMenu
              target={{ kind: 'comment', id, parentId: videoId }}
              ownerId={ownerId}
              color={theme.secondaryText}
            />
          )}
        </View>
      </View>
      <Tap
        label={uiText('Me gusta')}
        shows={countOf(comment.likesCount)}
        aria-pressed={liked}
        onPress={like}
        style={styles.like}
      >
        <Icon name={liked ? 'heart' : 'heart-outline'} size={19} color={liked ? theme.accent : theme.secondaryText} />
        <AppText variant="tiny" color="secondaryText">
          {countOf(comment.likesCount)}
        </AppText>
      </Tap>
    </View>
  );
});

function CommentImage({ uri, isGif }: { uri: string; isGif: boolean }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.image, { backgroundColor: theme.field }]}>
      <Picture source={uri} alt={isGif ? 'GIF' : uiText('Imagen')} style={StyleSheet.absoluteFill} />
      {isGif && (
        <AppText aria-hidden variant="tiny" weight="bold" color="onFill" style={styles.gif}>
          {'GIF'}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, paddingTop: 10, paddingLeft: 16, paddingRight: 6 },
  reply: { marginLeft: 44, paddingTop: 4 },
  body: { flex: 1, minWidth: 0, gap: 2 },
  meta: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: -8, marginBottom: -4 },
  answer: { minHeight: 44, justifyContent: 'center', paddingLeft: 8 },
  options: { width: 44, height: 44 },
  like: { width: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center', gap: 1 },
  image: { width: 116, height: 92, marginVertical: 4, borderRadius: 12, overflow: 'hidden' },
  gif: { position: 'absolute', left: 6, bottom: 6, paddingHorizontal: 5, borderRadius: 5, backgroundColor: SCRIM },
});
