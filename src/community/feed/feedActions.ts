import { uiText } from '@/i18n/uiText';
import { copyText } from '@/platform/device/clipboard';
import { logFailure } from '@/platform/errorCode';
import type { CommunityFeedItem, FeedPostItem } from '@/services/communityFeed/communityFeed';
import { setFollowing } from '@/services/follows/useFollow';
import { deletePost } from '@/services/posts/editPost';
import {
  hidePost,
  markPostNotInterested,
  sharePost,
  togglePostLike,
  togglePostPin,
  togglePostSave,
} from '@/services/posts/postActions';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { share } from '@/shell/dialogs/share';
import { askToConfirm } from '@/shell/dialogs/showAlert';
import { showToast } from '@/shell/feedback/toast';
import { openReport } from '@/widgets/safety-menu/openReport';
import { withShare } from '../card/postCardData';
import { inTime, withLike, withSave } from '../marks';
import { postLink } from '../postLink';

/** How the actions change the list that is shown. */
export interface ShownFeed {
  change: (changed: (items: readonly CommunityFeedItem[]) => readonly CommunityFeedItem[]) => void;
  reload: () => void;
  /** The user no longer follows this author, whose items are gone already. */
  onUnfollowed: (uid: string) => void;
}

type Action = (post: FeedPostItem) => Promise<void>;

/** The action with its failure logged and told. */
function told(tag: string, failure: string, action: Action): Action {
  return (post) =>
    action(post).catch((error: unknown) => {
      logFailure(tag, error);
      showToast(failure, 'error');
    });
}

/** What the buttons and options of the feed's posts do. A change shows once the server has answered. */
export function feedActions({ change, reload, onUnfollowed }: ShownFeed) {
  const update = ({ feedId }: FeedPostItem, changed: (post: FeedPostItem) => FeedPostItem) =>
    change((items) => items.map((item) => (item.feedId === feedId && item.feedType === 'post' ? changed(item) : item)));
  const drop = ({ feedId }: FeedPostItem) => change((items) => items.filter((item) => item.feedId !== feedId));

  async function toggleSave(post: FeedPostItem): Promise<boolean> {
    const saved = await inTime(togglePostSave(post.id, !post.savedByMe));
    update(post, (shown) => withSave(shown, saved));
    return saved;
  }

  /** The post goes at once, and comes back if the mark can't be stored. */
  async function putAway(post: FeedPostItem, mark: (id: string) => Promise<void>): Promise<void> {
    drop(post);
    await inTime(mark(post.id)).catch((error: unknown) => {
      reload();
      throw error;
    });
  }

  return {
    toggleSave,
    countComments: (post: FeedPostItem, comments: number) => update(post, (shown) => ({ ...shown, comments })),
    like: told('LIKE', 'No se pudo actualizar el Me gusta', async (post) => {
      const liked = await inTime(togglePostLike(post.id, !post.liked));
      update(post, (shown) => withLike(shown, liked));
    }),
    save: told('OPTIONS SAVE', 'No se pudo guardar la publicación', async (post) => {
      showToast((await toggleSave(post)) ? 'Publicación guardada' : 'Eliminada de Guardados');
    }),
    share: told('SHARE', 'No se pudo compartir', async (post) => {
      const url = postLink(post.id);
      const message = uiText('Mira esta publicación en Korvex\n{{value0}}', { value0: url });
      if ((await share({ message, url })) === 'dismissed') return;
      await inTime(sharePost(post.id));
      update(post, withShare);
      showToast('Publicación compartida');
    }),
    copyLink: told('COPY LINK', 'No se pudo copiar el enlace', async (post) => {
      await copyText(postLink(post.id));
      showToast('Enlace copiado');
    }),
    notInterested: told('NOT INTERESTED', 'No se pudo completar la acción', async (post) => {
      await putAway(post, markPostNotInterested);
      showToast('Mostraremos menos contenido como este', 'info');
    }),
    hide: told('HIDE', 'No se pudo ocultar la publicación', async (post) => {
      await putAway(post, hidePost);
      showToast('Publicación oculta');
    }),
    unfollow: told('UNFOLLOW', 'No se pudo dejar de seguir', async (post) => {
      const uid = contentOwnerId(post);
      await setFollowing(uid, false);
      change((items) => items.filter((item) => contentOwnerId(item) !== uid));
      onUnfollowed(uid);
      const value0 = post.author?.username;
      showToast(value0 ? uiText('Dejaste de seguir a @{{value0}}', { value0 }) : 'Dejaste de seguir al usuario');
    }),
    report: (post: FeedPostItem) =>
      openReport({ target: { kind: 'post', id: post.id }, ownerId: contentOwnerId(post) }),
    edit: () => showToast('Edición próximamente', 'info'),
    pin: told('PIN', 'No se pudo actualizar la publicación', async (post) => {
      const pinned = await inTime(togglePostPin(post.id, !post.pinned));
      update(post, (shown) => ({ ...shown, pinned }));
      showToast(pinned ? 'Publicación fijada' : 'Publicación desfijada');
    }),
    remove: told('DELETE', 'No se pudo eliminar la publicación', async (post) => {
      const question = { title: 'Eliminar publicación', message: 'Esta acción no se puede deshacer.' };
      if (!(await askToConfirm({ ...question, confirm: 'Eliminar', destructive: true }))) return;
      await inTime(deletePost(post.id));
      drop(post);
      showToast('Publicación eliminada');
    }),
  };
}

export type FeedActions = ReturnType<typeof feedActions>;
