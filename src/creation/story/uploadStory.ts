/*
 * Turns a picked photo or video into a story record. The author's record and the file are fetched
 * together, the file is uploaded next, and the record is written last, because it needs the
 * address that the upload returns.
 */
import { serverTimestamp, Timestamp } from 'firebase/firestore';
import { openLocalMedia } from '@/platform/media/localMedia';
import type { PickedMedia } from '@/platform/media/mediaPicker';
import { COLLECTIONS } from '@/records/collections';
import type { WrittenIn } from '@/records/kinds';
import { STORY_LIFE_MS } from '@/records/stories';
import { storeNewRecord } from '@/services/data/storeNewRecord';
import { acceptedPhoto } from '@/services/media/acceptedPhoto';
import { uploadQuarantinedMedia } from '@/services/media/uploads';
import { readPerson } from '@/services/people/people';
import { requireSameUser, requireSignedIn } from '@/services/session';

/** Publishes a story, which shows once it is reviewed. Tells each step as a phrase, and resolves with the story's id. */
export async function uploadStory(picked: PickedMedia, onStep: (phrase: string) => void): Promise<string> {
  const { uri, type } = picked;
  const uid = requireSignedIn();
  onStep('Preparando historia...');
  // A video is opened as it is; a photo goes through acceptedPhoto first.
  const open = type === 'video' ? openLocalMedia : acceptedPhoto;
  const [author, media] = await Promise.all([readPerson(uid), open(uri)]);

  onStep('Subiendo historia...');
  const contentType = type === 'video' ? 'video/mp4' : 'image/jpeg';
  const upload = await uploadQuarantinedMedia(media, `${uid}_${Date.now()}`, { contentType });

  onStep('Publicando historia...');
  // The session may have changed during the awaits above, and the record is written under the uid
  // read at the start.
  requireSameUser(uid);
  // An empty username gives way to the name, then to 'Usuario'. The server fills in createdAt,
  // while expiresAt counts from this device's clock.
  const story: WrittenIn<'stories'> = {
    userId: uid,
    username: author?.username || author?.name || 'Usuario',
    avatar: author?.picture ?? '',
    mediaUrl: upload.uri,
    mediaType: type,
    views: [],
    likes: [],
    replies: 0,
    shares: 0,
    createdAt: serverTimestamp(),
    expiresAt: Timestamp.fromMillis(Date.now() + STORY_LIFE_MS),
  };
  return storeNewRecord(COLLECTIONS.stories, story, undefined, picked);
}
