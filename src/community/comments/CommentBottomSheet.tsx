/*
 * Holds a post's comments in a bottom sheet, with the input as its footer. The sheet owns what the
 * list and the input share: the draft, the reply target and the open threads. Picking a reply in
 * the list sets the target, which decides whether sending creates a reply or a new comment;
 * afterwards the comments are reloaded.
 */
import { useCallback, useState } from 'react';
import { Keyboard } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useDraft } from '@/services/drafts';
import { createComment, createReply } from '@/services/postComments/writeComments';
import type { OpenedSheet } from '@/shell/sheets/openSheet';
import { Sheet } from '@/shell/sheets/Sheet';
import { toggled } from '@/state/toggled';
import { inTime } from '../marks';
import { CommentHeader } from './CommentHeader';
import { CommentInput, type ReplyTarget } from './CommentInput';
import { CommentList } from './CommentList';
import { reloadComments } from './useComments';

interface CommentBottomSheetProps extends OpenedSheet {
  postId: string;
  onCount?: (count: number) => void;
}

export function CommentBottomSheet({ postId, onCount, sheet, onClose }: CommentBottomSheetProps) {
  useUiLanguage();
  const draft = useDraft(`comment on ${postId}`, '');
  const [replyTo, setReplyTo] = useState<ReplyTarget>();
  const [openThreads, setOpenThreads] = useState<readonly string[]>([]);
  // The updater form needs no outside values, so the callback keeps its identity between renders.
  const toggleThread = useCallback((id: string) => setOpenThreads((open) => toggled(open, id)), []);

  async function send(text: string, version: object): Promise<void> {
    if (replyTo) {
      const { commentId, replyId, username } = replyTo;
      await inTime(createReply({ commentId, text, replyToId: replyId, replyToUsername: username }, version));
      // Opens the thread so the new reply can be seen. Toggling would close one that is already
      // open.
      setOpenThreads((open) => (open.includes(commentId) ? open : [...open, commentId]));
    } else {
      await inTime(createComment({ postId, text }, version));
    }
    // Reached only after a successful write: a rejection goes to the input's caller side and
    // leaves the reply target in place.
    setReplyTo(undefined);
    reloadComments(postId);
  }

  return (
    <Sheet
      sheet={sheet}
      label={uiText('Comentarios')}
      snapPoints={['75%']}
      scrolls
      footer={
        <CommentInput draft={draft} replyTo={replyTo} onCancelReply={() => setReplyTo(undefined)} onSend={send} />
      }
      onClose={() => {
        Keyboard.dismiss();
        onClose();
      }}
    >
      <CommentHeader postId={postId} onCount={onCount} onClose={() => sheet.close()} />
      <CommentList postId={postId} openThreads={openThreads} onToggleThread={toggleThread} onReply={setReplyTo} />
    </Sheet>
  );
}
