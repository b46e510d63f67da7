import type { PostRecord } from '@/records/post';
import { acceptsComments } from '@/services/posts/post';
import { showToast } from '@/shell/feedback/toast';
import { openSheet } from '@/shell/sheets/openSheet';

/** Opens the comments of a post, or says that they are off. `onCount` hears their number while the sheet is open. */
export async function openComments(post: PostRecord, onCount?: (count: number) => void): Promise<void> {
  if (!acceptsComments(post)) return showToast('Comentarios desactivados', 'info');
  const sheet = async () => (await import('./CommentBottomSheet')).CommentBottomSheet;
  await openSheet(sheet, { postId: post.id, onCount });
}
