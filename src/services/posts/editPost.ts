import { serverTimestamp } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { COLLECTIONS } from '@/records/collections';
import type { PostFields, PostRecord } from '@/records/post';
import { updateModeratedDocument } from '../data/moderatedAccess';
import { readRecord } from '../data/readRecord';
import { contentOwnerId } from '../safety/safetyFilter';
import { requireSameUser, requireSignedIn } from '../session';
import type { PostContent } from './post';
import { postReference } from './postReference';
import { postKeywords, storedTexts } from './postTexts';

/** Edits the user's post. A new text or picture sends it back to review, and so does opening a private post. */
export async function updatePost(
  id: string,
  changes: Partial<PostContent & Pick<PostFields, 'title' | 'description' | 'thumbnail'>>,
): Promise<void> {
  const post = await readOwnPost(id, uiText('No puedes editar esta publicación'));
  const texts = storedTexts(changes);
  const needsKeywords = Object.keys(texts).length > 0;
  const isOpened = post.visibility === 'private' && (changes.visibility ?? 'private') !== 'private';
  await updateModeratedDocument(postReference(id), {
    ...changes,
    ...texts,
    ...(isOpened && { moderation: { status: 'pending' } }),
    ...(needsKeywords && { searchKeywords: postKeywords({ ...post, ...texts }) }),
    updatedAt: serverTimestamp(),
    editedAt: serverTimestamp(),
    edited: true,
  });
}

/** Marks the user's post as deleted. The record stays. */
export async function deletePost(id: string): Promise<void> {
  await readOwnPost(id, uiText('No puedes eliminar esta publicación'));
  await updateModeratedDocument(postReference(id), {
    deleted: true,
    status: 'deleted',
    updatedAt: serverTimestamp(),
  });
}

async function readOwnPost(id: string, refusal: string): Promise<PostRecord> {
  const uid = requireSignedIn();
  const post = await readRecord(COLLECTIONS.posts, id);
  requireSameUser(uid);
  if (!post) throw new Error(uiText('Publicación no encontrada'));
  if (contentOwnerId(post) !== uid) throw new Error(refusal);
  return post;
}
