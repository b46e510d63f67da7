import type { Href } from 'expo-router';
import { COLLECTIONS } from '@/records/collections';
import { firstDisplayImage, isPrivateStorageUri } from '@/records/displayImage';
import { fieldsOf, listOf, textOf } from '@/records/fields';
import { ADDRESSES, COVERS, TITLES, titleOf } from '@/records/readers';
import { isRestricted, type ReviewState, reviewStateOf } from '@/records/reviewState';
import { SAFETY_PAGE } from '@/widgets/review/reviewLook';
import type { ProfileItem, ProfileSection } from '../profileSections';

/** What the tile of an item shows. */
export interface Tile {
  /** Empty when it has none. */
  title: string;
  thumbnail: string | undefined;
  review: ReviewState;
  vertical: boolean;
  /** A post: it has a square tile and no count. */
  photo: boolean;
  views: unknown;
}

export function tileOf(item: ProfileItem, section: ProfileSection): Tile {
  const pictures = [...COVERS.tile.map((name) => item[name]), listOf(item.images)[0]];
  const review = reviewStateOf(item);
  return {
    title: titleOf(item, TITLES.tile) || textOf(fieldsOf(item.poll).question),
    thumbnail: firstDisplayImage(...pictures),
    // Its pictures may come later than its approval.
    review: review === 'shown' && areAllUnderReview(pictures) ? 'pending' : review,
    vertical: section === 'shorts',
    photo: section === 'photos' || getCollectionName(item) === COLLECTIONS.posts || item.type === 'image',
    views: item.views ?? item.viewCount ?? item.viewsCount,
  };
}

function areAllUnderReview(addresses: readonly unknown[]): boolean {
  return addresses.some(isPrivateStorageUri) && !firstDisplayImage(...addresses);
}

export function isOwner({ userRef, userId, uid, user }: ProfileItem, me: string | null): boolean {
  return me !== null && [fieldsOf(userRef).id, userRef, userId, uid, fieldsOf(user).uid].includes(me);
}

export function getCollectionName({ sourceCollection }: ProfileItem) {
  return sourceCollection === COLLECTIONS.posts ? COLLECTIONS.posts : COLLECTIONS.videos;
}

/** Where a tap leads. Nowhere while the video can't be played yet, and to the reasons when staff have taken it down. */
export function openRoute(item: ProfileItem, section: ProfileSection): Href | undefined {
  if (isRestricted(reviewStateOf(item))) return SAFETY_PAGE.path;
  const params = { id: item.id };
  const isPost = item.sourceCollection === COLLECTIONS.posts || (section === 'photos' && item.contentType === 'photo');
  if (isPost) return { pathname: '/post/[id]', params };
  if (areAllUnderReview(ADDRESSES.tile.map((name) => item[name]))) return undefined;
  if (item.contentType === 'short' || item.kind === 'short') return { pathname: '/shorts/[id]', params };
  return { pathname: '/video/videoDetailV2', params };
}

export function editRoute({ id, sourceCollection, contentType }: ProfileItem): Href {
  return sourceCollection === COLLECTIONS.posts || contentType === 'photo'
    ? { pathname: '/manage-post/[id]', params: { id, collection: COLLECTIONS.posts } }
    : { pathname: '/edit-video', params: { id } };
}
