import { serverTimestamp } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { openLocalMedia } from '@/platform/media/localMedia';
import { type PickedVideo, scaledPhoto } from '@/platform/media/mediaPicker';
import { COLLECTIONS } from '@/records/collections';
import type { WrittenIn } from '@/records/kinds';
import { recordAt } from '@/services/data/records';
import { storeNewRecord } from '@/services/data/storeNewRecord';
import { uploadQuarantinedMedia } from '@/services/media/uploads';
import { requireSameUser, requireSignedIn } from '@/services/session';
import { joinedTexts } from './photoShortTexts';

const PHOTO_WIDTH = 1440;

export interface PhotoShortDraft {
  photos: readonly string[];
  title: string;
  description: string;
  /** A video of the user's own, whose sound plays under the photos. */
  sound: PickedVideo | null;
  allowComments: boolean;
}

/** Uploads the photos one after the other, then the sound, and stores the post for review. */
export async function publishPhotoShort(draft: PhotoShortDraft, onProgress: (text: string) => void): Promise<void> {
  const { photos, sound, allowComments } = draft;
  const uid = requireSignedIn();
  const upload = async (address: string, label: string, contentType: string) => {
    const media = await openLocalMedia(address);
    requireSameUser(uid);
    return (await uploadQuarantinedMedia(media, label, { contentType })).uri;
  };

  const images: string[] = [];
  for (const photo of photos) {
    onProgress(`${uiText('Subiendo foto')} ${images.length + 1}/${photos.length}`);
    images.push(await upload(await scaledPhoto(photo, PHOTO_WIDTH), 'community-photo', 'image/jpeg'));
  }
  if (sound) onProgress(uiText('Subiendo audio'));
  const soundType = sound?.type === 'video/quicktime' ? sound.type : 'video/mp4';
  const mediaUrl = sound && (await upload(sound.uri, 'photo-short-sound', soundType));

  onProgress(uiText('Publicando'));
  const post: WrittenIn<'posts'> = {
    userRef: recordAt(COLLECTIONS.users, uid),
    userId: uid,
    type: 'image',
    contentType: 'photo',
    shortFormat: 'photos',
    sourceCollection: 'posts',
    deleted: false,
    status: 'active',
    allowComments,
    allowLikes: true,
    allowShare: true,
    images,
    thumbnail: images[0],
    mediaUrl,
    ...joinedTexts(draft.title, draft.description),
    category: 'Otros',
    categoria: 'Otros',
    visibility: 'followers',
    commentsEnabled: allowComments,
    createdAt: serverTimestamp(),
    moderation: { status: 'pending' },
    likes: 0,
    views: 0,
    comments: 0,
  };
  await storeNewRecord(COLLECTIONS.posts, post, undefined, draft);
}
