import type { ContentFields } from './content.ts';
import { firstPicture } from './displayImage.ts';
import { firstFilled, firstPresentIn } from './fields.ts';
import { shownName } from './names.ts';
import type { UserFields } from './user.ts';

/*
 * What screens read of a record that keeps the same fact under several names. What the app writes today reads alike in
 * every order. They differ for older records, which have looked the same on each screen ever since: so each screen keeps
 * its order, and a new one takes the first. Some also take the first field that is there, though it be empty: they read
 * with `firstPresentIn`.
 */

type Names<Kind> = readonly (keyof Kind & string)[];
type Orders<Kind> = Readonly<Record<string, Names<Kind>>>;

export const TITLES = {
  card: ['title', 'text', 'videoTitle', 'name'],
  /** Where the publish page's field comes first: lists, search, the video's page and its editor. */
  published: ['text', 'title'],
  short: ['title', 'text'],
  tile: ['title', 'text', 'description'],
  related: ['title', 'titulo', 'text'],
  player: ['title', 'text', 'name', 'videoTitle', 'caption', 'description'],
  nextVideo: ['text', 'title', 'name', 'videoTitle', 'caption', 'description'],
  /** To compare videos, not to show them. */
  compared: ['title', 'titulo', 'name', 'nombre', 'videoTitle', 'text'],
} as const satisfies Orders<ContentFields>;

export const COVERS = {
  card: ['thumbnail', 'videoThumbnail', 'thumbnailUrl', 'thumbnail_url', 'imageUrl', 'cover'],
  player: ['thumbnail', 'videoThumbnail', 'thumbnailUrl', 'thumbnail_url', 'cover', 'image'],
  related: ['thumbnail', 'thumbnailUrl', 'thumbnail_url', 'videoThumbnail', 'videoPreviewInicio', 'image', 'cover'],
  list: ['thumbnail', 'videoThumbnail', 'videoPreviewInicio', 'imageUrl'],
  discover: ['thumbnail', 'videoThumbnail', 'videoPreviewInicio'],
  search: ['thumbnail', 'videoThumbnail', 'thumbnailUrl', 'thumbnailURL'],
  short: ['thumbnail', 'imageUrl', 'videoThumbnail'],
  tile: ['videoPreviewInicio', 'thumbnail', 'videoThumbnail', 'preview', 'cover', 'image', 'imageUrl'],
  editor: ['thumbnail', 'videoThumbnail', 'videoPreviewInicio', 'preview', 'cover'],
  post: ['videoThumbnail', 'thumbnail'],
} as const satisfies Orders<ContentFields>;

/** All but the last begin with the copy that the review has published. */
export const ADDRESSES = {
  page: ['compressedVideo', 'videoUrl', 'video_url', 'video', 'videoPath'],
  feed: ['compressedVideo', 'videoUrl', 'video_url', 'videoPath', 'video'],
  queue: ['compressedVideo', 'videoUri', 'videoUrl', 'video_url', 'video', 'videoPath'],
  tile: ['compressedVideo', 'videoPath', 'videoUrl', 'video'],
  upload: ['videoPath', 'video', 'videoUrl'],
} as const satisfies Orders<ContentFields>;

export const NAMES = {
  person: ['display_name', 'displayName', 'name', 'username'],
  profile: ['display_name', 'displayName', 'username'],
  /** The own name in menus, which show the username beside it. */
  menu: ['display_name', 'displayName'],
  frames: ['display_name', 'username'],
} as const satisfies Orders<UserFields>;

export const PICTURES = {
  person: ['photo_url', 'photoURL', 'photoUrl', 'avatar', 'profileImage', 'profile_image'],
  menu: ['photo_url', 'photoURL', 'avatar', 'profileImage'],
  profile: ['photo_url', 'photoURL', 'avatar'],
} as const satisfies Orders<UserFields>;

/** Empty when the record has none. */
export function titleOf(content: ContentFields | null | undefined, order: Names<ContentFields> = TITLES.card) {
  return firstFilled(content, order);
}

/** The first picture that can be shown: the address of an upload in review can't. */
export function coverOf(content: ContentFields | null | undefined, order: Names<ContentFields> = COVERS.card) {
  return firstPicture(content, order);
}

/** The first field that is there at all counts. An empty one means that the video isn't ready. */
export function addressOf(content: ContentFields | null | undefined, order: Names<ContentFields> = ADDRESSES.page) {
  return firstPresentIn(content, order);
}

/** Empty when the record has no name: each screen has its own word for that. */
export function nameOf(user: UserFields | null | undefined, order: Names<UserFields> = NAMES.profile) {
  return order.map((name) => shownName(user?.[name])).find(Boolean) ?? '';
}
