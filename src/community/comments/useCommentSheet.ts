import { useCallback, useState } from 'react';
import { openSheet } from '@/shell/sheets/openSheet';
import { Store } from '@/state/Store';

/** `onCount` hears the post's number of comments for as long as the sheet is open. */
export type OpenComments = (postId: string, onCount?: (count: number) => void) => Promise<void>;

/** Opens the comments of a post. What was typed but not sent stays for as long as the calling screen does. */
export function useCommentSheet(): OpenComments {
  const [draft] = useState(() => new Store(''));
  return useCallback(
    (postId, onCount) =>
      openSheet(async () => (await import('./CommentBottomSheet')).CommentBottomSheet, { postId, onCount, draft }),
    [draft],
  );
}
