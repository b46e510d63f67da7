/*
 * Draws the line that opens a thread and, once open, its replies joined by a drawn tree. The
 * caller owns `isOpen`, which also switches the reading in `useReplies` on and off. The label, the
 * spinner, the failure and the rows are all derived from `isOpen` and the load's state, so nothing
 * here has to be reset on closing.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { textOf } from '@/records/fields';
import { shownName } from '@/records/names';
import type { ListedComment } from '@/services/postComments/readComments';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { FailedState } from '@/shell/feedback/LoadState';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { FoldedText } from '@/shell/text/FoldedText';
import { useTheme } from '@/shell/theme/useTheme';
import { cardStyles } from '../card/cardStyles';
import type { ReplyTarget } from './CommentInput';
import { CommentItem } from './CommentItem';
import { useReplies } from './useComments';

interface CommentRepliesProps {
  postId: string;
  commentId: string;
  /** The comment's counter, which includes the replies that await review. */
  count: number;
  isOpen: boolean;
  onToggle: () => void;
  /**
   * Answering a reply keeps the parent's `commentId` and adds `replyId`, so threads stay one level
   * deep.
   */
  onReply: (target: ReplyTarget) => void;
}

/** The thread under a comment, and the line that opens it. */
export function CommentReplies({ postId, commentId, count, isOpen, onToggle, onReply }: CommentRepliesProps) {
  useUiLanguage();
  const { theme } = useTheme();
  // Hooks can't be called conditionally, so a closed thread calls this too and passes `isOpen` to
  // hold back the reading.
  const { load, like } = useReplies(postId, commentId, isOpen);
  // A closed thread's load may also say "loading", as it has read nothing yet. Without `isOpen`
  // its line would show a spinner.
  const isLoading = isOpen && load.state === 'loading';
  const invitation = count === 1 ? uiText('Ver 1 respuesta') : uiText('Ver {{count}} respuestas', { count });
  const label = isOpen ? uiText(isLoading ? 'Cargando...' : 'Ocultar respuestas') : invitation;
  // The load can stay ready after the thread is closed, so its items are hidden here.
  const replies = isOpen && load.state === 'ready' ? load.items : [];
  const line = { borderColor: theme.border };
  return (
    <View style={styles.thread}>
      <Tap
        label={label}
        aria-expanded={isOpen}
        busy={isLoading}
        onPress={onToggle}
        style={[cardStyles.line, styles.toggle]}
      >
        <View style={[styles.dash, line]} />
        <AppText variant="note" weight="semibold" color="accent">
          {label}
        </AppText>
        {isLoading ? (
          <VeskLoader />
        ) : (
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color={theme.accent} />
        )}
      </Tap>
      {isOpen && load.state === 'error' && <FailedState retry={load.retry} />}
      {replies.map((reply) => (
        <View key={reply.id} style={styles.reply}>
          {reply !== replies.at(-1) && <View style={[styles.stem, line]} />}
          <View style={[styles.branch, line]} />
          <CommentItem
            comment={reply}
            target={{ kind: 'reply', id: reply.id }}
            onLike={like}
            onReply={(username) => onReply({ commentId, username, replyId: reply.id })}
          >
            <ReplyText reply={reply} />
          </CommentItem>
        </View>
      ))}
    </View>
  );
}

/**
 * The name of the person answered goes in as a child, apart from the reply's own text. It is left
 * out when there is no `replyToRef` or the name comes out empty, so a bare "@" isn't drawn.
 */
function ReplyText({ reply }: { reply: ListedComment }) {
  const answered = reply.replyToRef ? shownName(reply.replyToUsername) : '';
  return (
    <FoldedText text={textOf(reply.text)} variant="callout">
      {answered !== '' && <AppText variant="callout" weight="semibold" color="accent">{`@${answered} `}</AppText>}
    </FoldedText>
  );
}

/**
 * A branch ends at the middle of the reply's avatar: 6 of padding plus half of the 44 high box in
 * `CommentItem` makes its height of 28. Its width of 24 leaves 6 before the avatar, which starts
 * at 30. The stem runs the full height of each reply but the last, where the line has to end in
 * the branch's curve.
 */
const styles = StyleSheet.create({
  thread: { marginLeft: 18 },
  toggle: { alignSelf: 'flex-start', minHeight: 36 },
  dash: { width: 24, borderTopWidth: 1 },
  reply: { paddingLeft: 30 },
  stem: { position: 'absolute', left: 0, top: 0, bottom: 0, borderLeftWidth: 1 },
  branch: {
    position: 'absolute',
    left: 0,
    width: 24,
    height: 28,
    borderLeftWidth: 1,
    borderBottomWidth: 1,
    borderBottomLeftRadius: 14,
  },
});
