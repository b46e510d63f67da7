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

/** A change of any of these fields sends a record back to review. */
export const CONTENT_KEYS: readonly string[] = [
  'message',
  'mediaUrl',
  'text',
  'title',
  'description',
  'content',
  'caption',
  'images',
  'image',
  'imageUrl',
  'video',
  'videoUrl',
  'video_url',
  'videoPath',
  'thumbnail',
  'thumbnailUrl',
  'videoThumbnail',
  'poll',
  'hashtags',
  'location',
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
