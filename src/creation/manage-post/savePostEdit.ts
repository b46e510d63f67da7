import { serverTimestamp } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { ContentCollection } from '@/records/content';
import { withDeadline } from '@/services/data/deadline';
import { updatePost } from '@/services/posts/editPost';
import { changeVideo } from '../changeVideo';
import { splitText } from '../photo-short/photoShortTexts';
import { audienceAfter, changesOf, coverAfter, type EditablePost, hasNewImages, type PostEdit } from './postEdit';

const TIMEOUT_MS = 20_000;

/** Saves what can be saved. Resolves with the message about new pictures, which can't, or with nothing. */
export function savePostEdit(
  collection: ContentCollection,
  post: EditablePost,
  edit: PostEdit,
): Promise<string | undefined> {
  const save = collection === COLLECTIONS.videos ? saveVideo : savePost;
  return withDeadline(save(post, edit), TIMEOUT_MS, 'deadline-exceeded');
}

async function savePost(post: EditablePost, edit: PostEdit) {
  const { text, images, followersOnly } = changesOf(post, edit);
  const isPartial = hasNewImages(edit);
  await updatePost(post.id, {
    ...(text !== undefined && (post.isPhotoShort ? splitText(text) : { text })),
    ...(followersOnly !== undefined && { visibility: audienceAfter(post, edit) }),
    ...(images && !isPartial && { images, ...coverAfter(post, edit) }),
  });
  return isPartial
    ? 'El texto se puede guardar, pero las nuevas imágenes necesitan subirse a Firebase Storage antes de reemplazar las originales.'
    : undefined;
}

async function saveVideo(post: EditablePost, edit: PostEdit) {
  if (hasNewImages(edit)) return 'Antes de guardar nuevas imágenes debemos subirlas a Firebase Storage.';
  const { text, images, followersOnly } = changesOf(post, edit);
  const audience = audienceAfter(post, edit);
  await changeVideo(post.id, {
    ...(text !== undefined && { [post.textField]: text }),
    ...(images && { images }),
    ...(followersOnly !== undefined && { visibility: audience, audience }),
    // Others see a private video only after a review.
    ...(followersOnly !== undefined && post.isPrivate && { moderation: { status: 'pending' } }),
    updatedAt: serverTimestamp(),
  });
  return undefined;
}
