import { serverTimestamp } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { ContentCollection } from '@/records/content';
import { withDeadline } from '@/services/data/deadline';
import { updateModeratedDocument } from '@/services/data/moderatedAccess';
import { recordAt } from '@/services/data/records';
import { updatePost } from '@/services/posts/editPost';
import { splitText } from '../photo-short/photoShortTexts';
import { audienceAfter, coverAfter, type EditablePost, hasNewImages, type PostEdit } from './postEdit';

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
  const texts = post.isPhotoShort ? splitText(edit.text) : { text: edit.text };
  const changes = { ...texts, visibility: audienceAfter(post, edit) } as const;
  const isPartial = hasNewImages(edit);
  await updatePost(post.id, isPartial ? changes : { ...changes, images: edit.images, ...coverAfter(post, edit) });
  return isPartial
    ? 'El texto se puede guardar, pero las nuevas imágenes necesitan subirse a Firebase Storage antes de reemplazar las originales.'
    : undefined;
}

async function saveVideo(post: EditablePost, edit: PostEdit) {
  if (hasNewImages(edit)) return 'Antes de guardar nuevas imágenes debemos subirlas a Firebase Storage.';
  const audience = audienceAfter(post, edit);
  await updateModeratedDocument(recordAt(COLLECTIONS.videos, post.id), {
    [post.textField]: edit.text,
    images: edit.images,
    visibility: audience,
    audience,
    updatedAt: serverTimestamp(),
  });
  return undefined;
}
