/*
 * Draws one row for both comments and replies, with `target.kind` deciding the avatar's size. It
 * keeps no state of its own: likes and answers go up through callbacks, and the new values come
 * back in `comment`. The text arrives as children, so each list decides how to fold it and what to
 * put before it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useAge } from '@/i18n/useAge';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ListedComment } from '@/services/postComments/readComments';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import type { SafetyTarget } from '@/services/safety/safetyTarget';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { PersonName } from '@/widgets/people/PersonName';
import { ContentSafetyMenu } from '@/widgets/safety-menu/ContentSafetyMenu';
import { cardStyles } from '../card/cardStyles';

interface CommentItemProps {
  comment: ListedComment;
  /** What a report names. It also tells a reply, which is drawn smaller, from a comment. */
  target: SafetyTarget;
  /**
   * Gets the whole comment as it was drawn, because the handler in `useComments` reads `liked` to
   * know which way to toggle and restores `liked` and `likes` if that fails.
   */
  onLike: (comment: ListedComment) => unknown;
  /**
   * The name may be the author's username, else their display name, else the plain word "usuario",
   * so it is fit for showing but not for looking somebody up.
   */
  onReply: (username: string) => void;
  /** The text. */
  children: ReactNode;
}

/** A comment or a reply, with its author and its buttons. */
export function CommentItem({ comment, target, onLike, onReply, children }: CommentItemProps) {
  useUiLanguage();
  const { theme } = useTheme();
  // With no likes the number is left out of both the button and its label. With 3 likes the label
  // reads "Me gusta, 3" in Spanish.
  const { author, liked, likes } = comment;
  // `||` also replaces an empty name, which `??` would let through.
  const name = author?.name || uiText('Usuario');
  const age = useAge(comment.createdAt);
  return (
    <View role="article" style={styles.comment}>
      <View style={styles.avatar}>
        <Avatar name={name} picture={author?.picture} size={target.kind === 'reply' ? 28 : 38} />
      </View>
      <View style={cardStyles.grow}>
        <View style={cardStyles.line}>
          <View style={cardStyles.grow}>
            <PersonName name={name} user={author} variant="callout" />
            <AppText variant="tiny" color="secondaryText">
              {age}
            </AppText>
          </View>
          <ContentSafetyMenu target={target} ownerId={contentOwnerId(comment)} color={theme.secondaryText} />
        </View>
        <View style={styles.text}>{children}</View>
        <View style={cardStyles.line}>
          <Tap
            label={likes > 0 ? `${uiText('Me gusta')}, ${likes}` : uiText('Me gusta')}
            aria-pressed={liked}
            onPress={() => onLike(comment)}
            style={[cardStyles.line, styles.action]}
          >
            <Icon name={liked ? 'heart' : 'heart-outline'} size={18} color={liked ? theme.danger : theme.text} />
            {likes > 0 && (
              <AppText variant="caption" weight="semibold" color={liked ? 'dangerText' : 'secondaryText'}>
                {likes}
              </AppText>
            )}
          </Tap>
          <Tap
            label={uiText('Responder')}
            onPress={() => onReply(author?.username || author?.name || 'usuario')}
            style={[cardStyles.line, styles.action]}
          >
            <AppText phrase="Responder" variant="caption" weight="semibold" color="secondaryText" />
          </Tap>
        </View>
      </View>
    </View>
  );
}

/**
 * The avatar's box is 44 high for either size, so a picture of 38 or of 28 is centred on the same
 * line. `CommentReplies` draws its branches to that centre, so this height and the `paddingTop` of
 * 6 can't change alone. The minimum width keeps the like button wide enough to tap when it has no
 * number.
 */
const styles = StyleSheet.create({
  comment: { flexDirection: 'row', gap: 10, paddingTop: 6 },
  avatar: { height: 44, justifyContent: 'center' },
  text: { paddingRight: 10 },
  action: { minWidth: 44, minHeight: 36 },
});
