import type { FieldName } from './kinds.ts';

/** Collections whose records others see only after review, by the last segment of their path. */
export const MODERATED_COLLECTIONS: readonly string[] = [
  'publicaciones',
  'videos',
  'posts',
  'postComments',
  'commentReplies',
  'stories',
  'storyReplies',
];

/** Collections whose lists also select by `visibility`. */
export const TOP_LEVEL_CONTENT: readonly string[] = ['publicaciones', 'videos', 'posts', 'stories'];

/**
 * A change of any of these sends a record back to review, which the app has to ask for. The backend takes them from the
 * descriptions of the records, whose lists are not worth their size in the app.
 */
export const CONTENT_KEYS: readonly FieldName[] = [
  'text',
  'title',
  'description',
  'message',
  'artist',
  'category',
  'categoria',
  'subcategory',
  'subCategory',
  'subcategoria',
  'genre',
  'genero',
  'game',
  'juego',
  'hashtags',
  'location',
  'poll',
  'replyToName',
  'replyToUsername',
  'videoPath',
  'videoUrl',
  'video_url',
  'video',
  'mediaUrl',
  'sources',
  'images',
  'image',
  'thumbnail',
  'imageUrl',
  'customThumbnail',
  'videoThumbnail',
  'deleted',
  'hidden',
  'videoHidden',
  'processed',
  'videoProcessingStatus',
];

/** `path` is a collection's path. The comments of a video are moderated, those under any other parent are not. */
export function isModeratedCollection(path: string): boolean {
  const name = path.slice(path.lastIndexOf('/') + 1);
  return MODERATED_COLLECTIONS.includes(name) || (name === 'comments' && path.startsWith('publicaciones/'));
}
