import { useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { reviewStateOf } from '@/records/reviewState';
import { useReviewChange } from '@/services/content/useReviewChange';
import { useLoad } from '@/services/data/useLoad';
import type { Post } from '@/services/posts/post';
import { sharePost, togglePostLike, togglePostSave } from '@/services/posts/postActions';
import { getPostById } from '@/services/posts/readPosts';
import { share } from '@/shell/dialogs/share';
import { loadedValue } from '@/state/load';
import { withShare } from '../card/postCardData';
import { openComments } from '../comments/openComments';
import { inTime, withLike, withSave } from '../marks';
import { postLink } from '../postLink';

/** One post and what its buttons do. A like or save shows at once, and is taken back when it fails. */
export function usePost(id: string) {
  const { load, refresh, change } = useLoad(['post', id], () => getPostById(id), { log: 'LOAD POST' });
  const shown = loadedValue(load);
  const review = shown ? reviewStateOf(shown) : 'shown';
  useReviewChange(COLLECTIONS.posts, review === 'shown' ? undefined : id, refresh, review);
  const [busy, setBusy] = useState(false);
  const update = (changed: (post: Post) => Post) => change((post) => post && changed(post));

  /** The card counts along with the open comments. */
  const showComments = () => shown && openComments(shown, (comments) => update((post) => ({ ...post, comments })));

  async function toggle(post: Post, mark: 'liked' | 'savedByMe'): Promise<void> {
    const [withMark, write] = mark === 'liked' ? [withLike<Post>, togglePostLike] : [withSave<Post>, togglePostSave];
    const wanted = !post[mark];
    update((shown) => withMark(shown, wanted));
    setBusy(true);
    try {
      const isMarked = await inTime(write(id, wanted));
      update((shown) => ({ ...shown, [mark]: isMarked }));
    } catch (error) {
      update(() => post);
      throw error;
    } finally {
      setBusy(false);
    }
  }

  async function shareLink(): Promise<void> {
    const url = postLink(id);
    const message = uiText('Mira esta publicación en Korvex 👇\n{{value0}}', { value0: url });
    if ((await share({ message, url })) === 'dismissed') return;
    await inTime(sharePost(id));
    update(withShare);
  }

  return {
    load,
    busy,
    showComments,
    like: (post: Post) => toggle(post, 'liked').catch((error) => logFailure('LIKE POST', error)),
    save: (post: Post) => toggle(post, 'savedByMe'),
    share: () => shareLink().catch((error) => logFailure('SHARE POST', error)),
  };
}
