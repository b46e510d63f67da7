import { addDoc, collection, doc, getDoc, serverTimestamp } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { openLocalMedia } from '@/platform/localMedia';
import { normalizeSearchText } from '@/records/searchText';
import { auth, db } from '@/shell/backend/firebase';
import { uploadQuarantinedMedia } from '../media/uploads';
import { requireSameUser, requireSignedIn } from '../session';
import { userHandle, userName } from '../userRecord';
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

/** Publishes a post, which others see once it is reviewed. Gives its id. */
export async function createPost({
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
}: Partial<NewPost>): Promise<string> {
  const uid = requireSignedIn();
  const texts = storedTexts({ text, location, hashtags, mentions });
  const uploaded = await uploadPostImages(images);
  const author = await authorNames(uid);
  requireSameUser(uid);

  const post = await addDoc(collection(db, 'posts'), {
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
    searchUser: normalizeSearchText(author.name),
    searchUsername: normalizeSearchText(author.username),
    searchKeywords: postKeywords({ ...texts, poll }, author.name, author.username),
    userRef: doc(db, 'users', uid),
  });
  return post.id;
}

/** Uploads the pictures that lie on this device, one after the other. The rest keep their addresses. */
export async function uploadPostImages(images: readonly string[]): Promise<string[]> {
  requireSignedIn();
  const stored: string[] = [];
  for (const image of images) {
    stored.push(/^https?:\/\//.test(image) ? image : await uploadPostImage(image));
  }
  return stored;
}

async function uploadPostImage(address: string): Promise<string> {
  const label = `${Date.now()}-${Math.random().toString(36).slice(2)}`;
  const { uri } = await uploadQuarantinedMedia(await openLocalMedia(address), label);
  return uri;
}

/** Search finds posts by their author too, but nobody's post waits for that. */
async function authorNames(uid: string): Promise<{ name: string; username: string }> {
  const accountName = auth.currentUser?.displayName ?? '';
  try {
    const user = (await getDoc(doc(db, 'users', uid))).data();
    return { name: userName(user) || accountName, username: userHandle(user) };
  } catch (error) {
    console.warn('Error obteniendo usuario para búsqueda:', errorCode(error));
    return { name: accountName, username: '' };
  }
}
