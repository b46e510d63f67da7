import { ref, type StorageReference } from 'firebase/storage';
import { openLocalMedia } from '@/platform/media/localMedia';
import type { PickedImageFile } from '@/platform/media/mediaPicker';
import { IMAGE_UPLOAD_TYPES } from '@/records/uploads';
import { getModeratedUploadURI, uploadModeratedBytes } from '@/services/media/uploads';
import { auth } from '@/shell/backend/firebase';
import { storage } from '@/shell/backend/storage';

export const COMMENT_IMAGE_LIMIT = 2_097_152;

export interface CommentAttachment {
  uri: string;
  mimeType: string;
  type: 'image' | 'gif';
  /** In bytes, where the device tells. */
  size?: number;
}

export function attachmentOf({ uri, name, type, size }: PickedImageFile): CommentAttachment {
  const mimeType = type || (/\.gif($|\?)/i.test(name || uri) ? 'image/gif' : 'image/jpeg');
  return { uri, mimeType, type: mimeType === 'image/gif' ? 'gif' : 'image', size };
}

/** Throws "attachment-too-large", also for a type that comments can't carry. */
export function checkAttachment({ mimeType, size = 0 }: CommentAttachment): void {
  if (!IMAGE_UPLOAD_TYPES.includes(mimeType) || size > COMMENT_IMAGE_LIMIT) throw new Error('attachment-too-large');
}

/** Throws "unauthenticated" unless this user is still signed in. */
export function requireAuthor(uid: string): void {
  if (auth.currentUser?.uid !== uid) throw new Error('unauthenticated');
}

/** Returns the private address to store, and the reference with which the upload can be deleted again. */
export async function uploadCommentAttachment(
  uid: string,
  attachment: CommentAttachment,
): Promise<{ url: string; object: StorageReference }> {
  requireAuthor(uid);
  checkAttachment(attachment);
  const media = await openLocalMedia(attachment.uri).catch((cause: unknown) => {
    throw new Error('attachment-unavailable', { cause });
  });
  if (media.size === 0 || media.size > COMMENT_IMAGE_LIMIT) throw new Error('attachment-too-large');
  requireAuthor(uid);

  const extension = attachment.type === 'gif' ? 'gif' : attachment.mimeType.replace('image/', '');
  const name = `${Date.now()}-${Math.random().toString(36).slice(2)}.${extension}`;
  const object = ref(storage, `posts/${uid}/comments/${name}`);
  await uploadModeratedBytes(object, media, { contentType: attachment.mimeType });
  return { url: await getModeratedUploadURI(object), object };
}
