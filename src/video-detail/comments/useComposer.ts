import { type RefObject, useEffect, useState } from 'react';
import { asWritten } from '@/i18n/uiText';
import { pickImageFile } from '@/platform/media/mediaPicker';
import type { VideoCommentRecord } from '@/records/comments';
import { textOf } from '@/records/fields';
import { openDraft } from '@/services/drafts';
import { arrivingFor } from '@/services/media/ArrivingPictures';
import { showAlert } from '@/shell/dialogs/showAlert';
import { useStillHere } from '../useStillHere';
import { mayComment, showCommentFailure } from './commentAlerts';
import { attachmentOf, type CommentAttachment, checkAttachment } from './commentAttachment';
import { sendVideoComment } from './sendVideoComment';
import { editVideoComment, LONGEST_COMMENT } from './videoComments';

export interface Draft {
  text: string;
  attachment: CommentAttachment | null;
  emojiId: string | null;
  /** Its `rootId` is that of the thread in which it is shown. */
  answered: VideoCommentRecord | null;
  edited: VideoCommentRecord | null;
  isPanelOpen: boolean;
  /** The draft is being sent. */
  busy: boolean;
}

const EMPTY: Draft = {
  text: '',
  attachment: null,
  emojiId: null,
  answered: null,
  edited: null,
  isPanelOpen: false,
  busy: false,
};

function hasContent({ text, attachment, emojiId }: Draft): boolean {
  return Boolean(text.trim() || attachment || emojiId);
}

/** A picture that is still on its way counts. */
export function canSend(draft: Draft, isArriving: boolean): boolean {
  return !draft.busy && (isArriving || hasContent(draft));
}

export type Composer = ReturnType<typeof createComposer>;

/** The comment that is being written. It lies in a store, so that typing doesn't render the list. */
export function useComposer(videoId: string, onSent: (sent: Draft) => void): Composer {
  const isOpen = useStillHere();
  const composer = useState(() => createComposer(videoId, isOpen, onSent))[0];
  useEffect(() => composer.dropEdit, [composer]);
  return composer;
}

function createComposer(videoId: string, isOpen: RefObject<boolean>, onSent: (sent: Draft) => void) {
  const draft = openDraft(`comment on video ${videoId}`, EMPTY);
  const arriving = arrivingFor(draft);
  if (draft.get().isPanelOpen) draft.update({ isPanelOpen: false });
  const fail = (error: unknown) => isOpen.current && showCommentFailure(error);
  /** An edit ends with its sheet. A new comment waits there for its author. */
  const dropEdit = () => {
    if (draft.get().edited && !draft.isBeingSent) draft.set(EMPTY);
  };
  return {
    draft,
    arriving,
    dropEdit,

    answer(comment: VideoCommentRecord, rootId: string) {
      if (mayComment()) draft.update({ answered: { ...comment, rootId }, edited: null });
    },

    edit(comment: VideoCommentRecord) {
      // A copy, so that choosing the same comment again moves the focus again.
      draft.update({
        edited: { ...comment },
        answered: null,
        attachment: null,
        emojiId: null,
        text: textOf(comment.text),
      });
    },

    append(emoji: string) {
      const text = draft.get().text + emoji;
      if (text.length <= LONGEST_COMMENT) draft.update({ text });
    },

    async pick(wanted: CommentAttachment['type']) {
      if (!mayComment() || draft.get().busy) return;
      await arriving.choose({
        async pick(onChosen) {
          const file = await pickImageFile(onChosen);
          const attachment = file && attachmentOf(file);
          const isOther = attachment && wanted === 'gif' && attachment.type !== 'gif';
          if (attachment && !isOther) await checkAttachment(attachment);
          return isOther ? 'no GIF' : attachment;
        },
        take(attachment) {
          if (attachment === 'no GIF') showAlert(asWritten('GIF'), 'Selecciona un GIF de tu galería.');
          else if (attachment) draft.update({ attachment });
        },
        fail,
      });
    },

    async send() {
      if (!mayComment() || !canSend(draft.get(), arriving.get())) return;
      draft.update({ busy: true });
      // A sheet that opens meanwhile begins anew.
      draft.isBeingSent = true;
      const hasArrived = await arriving.haveArrived();
      draft.isBeingSent = false;
      const sent = draft.get();
      if (!hasArrived || !hasContent(sent)) return draft.update({ busy: false });
      try {
        await draft.send(() =>
          sent.edited
            ? editVideoComment(videoId, sent.edited.id, sent.text)
            : sendVideoComment(videoId, sent.text, sent.attachment, sent.answered, sent.emojiId),
        );
        onSent(sent);
      } catch (error) {
        draft.update({ busy: false });
        if (!isOpen.current) dropEdit();
        fail(error);
      }
    },
  };
}
