import { openSheet } from '@/shell/sheets/openSheet';

/** Opens the comments of a post. `onCount` hears their number for as long as the sheet is open. */
export function openComments(postId: string, onCount?: (count: number) => void): Promise<void> {
  return openSheet(async () => (await import('./CommentBottomSheet')).CommentBottomSheet, { postId, onCount });
}
