import { ownerOf } from '@/records/author';
import type { ContentRecord } from '@/records/content';
import { firstFilled, textOf, textsOf } from '@/records/fields';
import { COVERS, coverOf } from '@/records/readers';

/** What the page can change. */
export interface PostEdit {
  text: string;
  images: readonly string[];
  followersOnly: boolean;
}

const TEXT_FIELDS = ['text', 'description', 'title'] as const;

/** The values of a stored post or video, as the page starts with them. */
export function editablePost(record: ContentRecord) {
  const audience = firstFilled(record, ['visibility', 'audience', 'privacy']).toLowerCase();
  const textField = TEXT_FIELDS.find((name) => textOf(record[name]) !== '') ?? 'text';
  const images = textsOf(Array.isArray(record.images) ? record.images : [record.image]).filter((image) => image.trim());
  return {
    id: record.id,
    ownerId: ownerOf(record),
    text: textOf(record[textField]),
    /** A video's edited text goes back into the field that it came from. */
    textField,
    isPhotoShort: record.shortFormat === 'photos',
    images: [...new Set(images)],
    followersOnly: ['followers', 'followers_only', 'seguidores'].includes(audience),
    isPrivate: audience === 'private',
    hasVideo: Boolean(record.video),
    thumbnail: textOf(record.thumbnail),
    videoThumbnail: record.video ? coverOf(record, COVERS.post) : undefined,
  };
}

export type EditablePost = ReturnType<typeof editablePost>;

/** What was changed on the page. Another window may have saved the rest since, so only this is written. */
export function changesOf(post: PostEdit, { text, images, followersOnly }: PostEdit): Partial<PostEdit> {
  return {
    ...(text !== post.text && { text }),
    ...(images.join() !== post.images.join() && { images }),
    ...(followersOnly !== post.followersOnly && { followersOnly }),
  };
}

/** A private post stays private unless it is opened to followers. */
export function audienceAfter(post: EditablePost, { followersOnly }: PostEdit) {
  if (followersOnly) return 'followers';
  return post.isPrivate ? 'private' : 'public';
}

/** A cover that was one of the removed pictures gives way to the first remaining one. */
export function coverAfter(post: EditablePost, { images }: PostEdit): { thumbnail?: string | null } {
  const isRemoved = post.images.includes(post.thumbnail) && !images.includes(post.thumbnail);
  return isRemoved ? { thumbnail: images[0] ?? null } : {};
}

export function hasNewImages({ images }: PostEdit): boolean {
  return images.some((image) => !/^(https?|gs):\/\//.test(image));
}
