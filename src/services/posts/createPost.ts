import { serverTimestamp } from 'firebase/firestore';
import { randomStamp } from '@/platform/media/randomStamp';
import { COLLECTIONS } from '@/records/collections';
import type { WrittenIn } from '@/records/kinds';
import { normalizeSearchText } from '@/records/searchText';
import { auth } from '@/shell/backend/firebase';
import { recordAt } from '../data/records';
import { storeNewRecord } from '../data/storeNewRecord';
import { acceptedPhoto } from '../media/acceptedPhoto';
import { uploadQuarantinedMedia } from '../media/uploads';
import { readPerson } from '../people/people';
import { requireSameUser, requireSignedIn } from '../session';
import type { PostContent, PostPoll } from './post';
import { postKeywords, storedTexts } from './postTexts';

interface NewPost extends PostContent {
  type: 'image' | 'video' | 'poll';
  video: string | null;
  videoThumbnail: string | null;
  /** Of the video, in seconds. */
  duration: number;
  poll: PostPoll | null;
}

/** Publishes a post, which others see once it is reviewed. Resolves with its id. */
export async function createPost(
  {
    type = 'image',
    text = '',
    images = [],
    video = null,
    videoThumbnail = null,
    duration = 0,
    poll = null,
    visibility = 'public',
    location = '',
    hashtags = [],
    mentions = [],
  }: Partial<NewPost>,
  version?: object,
): Promise<string> {
  const uid = requireSignedIn();
  const texts = storedTexts({ text, location, hashtags, mentions });
  const uploaded = await uploadPostImages(images);
  const author = await readPerson(uid);
  const name = author?.name || auth.currentUser?.displayName || '';
  const username = author?.username ?? '';
  requireSameUser(uid);

  const post: WrittenIn<'posts'> = {
    type,
    allowComments: true,
    allowLikes: true,
    allowShare: true,
    comments: 0,
    likes: 0,
    saved: 0,
    share: 0,
    views: 0,
    createdAt: serverTimestamp(),
    updatedAt: serverTimestamp(),
    deleted: false,
    status: 'active',
    pinned: false,
    images: uploaded,
    video,
    videoThumbnail,
    duration,
    poll,
    visibility,
    ...texts,
    searchUser: normalizeSearchText(name),
    searchUsername: normalizeSearchText(username),
    searchKeywords: postKeywords({ ...texts, poll }, name, username),
    userRef: recordAt(COLLECTIONS.users, uid),
  };
  return storeNewRecord(COLLECTIONS.posts, post, undefined, version);
}

/** Uploads the local pictures one after the other. Web addresses are kept as they are. */
export async function uploadPostImages(images: readonly string[]): Promise<string[]> {
  requireSignedIn();
  const stored: string[] = [];
  for (const image of images) {
    stored.push(/^https?:\/\//.test(image) ? image : await uploadPostImage(image));
  }
  return stored;
}

async function uploadPostImage(address: string): Promise<string> {
  return (await uploadQuarantinedMedia(await acceptedPhoto(address), randomStamp('-'))).uri;
}
