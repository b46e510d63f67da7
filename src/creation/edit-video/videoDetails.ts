import type { Transaction } from 'firebase/firestore';
import { openLocalMedia } from '@/platform/media/localMedia';
import { COLLECTIONS } from '@/records/collections';
import { firstFilled, textOf, textsOf } from '@/records/fields';
import { COVERS, TITLES, titleOf } from '@/records/readers';
import { buildSearchKeywords, normalizeSearchText, searchPhrase } from '@/records/searchText';
import type { VideoFields } from '@/records/video';
import { withReview } from '@/services/data/moderatedAccess';
import { readRecord } from '@/services/data/readRecord';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { uploadQuarantinedMedia } from '@/services/media/uploads';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { auth } from '@/shell/backend/firebase';

export const LONGEST = { title: 120, description: 1000 };

/** What the owner can change of a published video. */
export interface VideoDetails {
  title: string;
  description: string;
  commentsEnabled: boolean;
  /** The local address of a newly picked thumbnail. */
  picked?: string;
}

export interface OwnVideo extends VideoDetails {
  id: string;
  /** As it is stored: it may be a private address. */
  thumbnail: string;
}

/** Undefined when there is no such video, and when it is somebody else's. */
export async function readOwnVideo(id: string): Promise<OwnVideo | undefined> {
  const record = await readRecord(COLLECTIONS.videos, id);
  if (!record || contentOwnerId(record) !== auth.currentUser?.uid) return undefined;
  return {
    id,
    title: titleOf(record, TITLES.published),
    description: textOf(record.description),
    commentsEnabled: record.commentsEnabled !== false,
    thumbnail: firstFilled(record, COVERS.editor),
  };
}

/** A text may have been published longer than it can be typed here. It may stay so, but not be changed and stay so. */
export function isOverLimit(field: keyof typeof LONGEST, details: VideoDetails, stored: VideoDetails): boolean {
  const text = details[field].trim();
  return text.length > LONGEST[field] && text !== stored[field].trim();
}

/** Saves what differs from the details as they were `read`. Another window may have saved the others since. */
export async function saveVideoDetails(read: OwnVideo, details: VideoDetails): Promise<void> {
  const title = details.title.trim();
  const description = details.description.trim();
  const { commentsEnabled, picked } = details;
  const changes: VideoFields = {
    ...(title !== read.title.trim() && { text: title, title }),
    ...(description !== read.description.trim() && { description }),
    ...(commentsEnabled !== read.commentsEnabled && { commentsEnabled }),
    ...(picked && { thumbnail: await uploadThumbnail(read.id, picked) }),
  };
  if (Object.keys(changes).length === 0) return;
  const reference = recordAt(COLLECTIONS.videos, read.id);
  const write = async (transaction: Transaction) => {
    const stored = (await transaction.get(reference)).data();
    const search = searchFields({ ...stored, ...changes });
    transaction.update(reference, withReview(reference, { ...changes, ...search }));
  };
  await writeNow(write, { isRepeatable: true });
}

function searchFields(video: VideoFields): VideoFields {
  const { description, category, subcategory, hashtags } = video;
  const title = titleOf(video, TITLES.published);
  return {
    searchTitle: normalizeSearchText(title),
    searchDescription: searchPhrase(description),
    searchKeywords: buildSearchKeywords([title, description, category, subcategory, ...textsOf(hashtags)]),
  };
}

async function uploadThumbnail(id: string, address: string): Promise<string> {
  return (await uploadQuarantinedMedia(await openLocalMedia(address), `${id}_${Date.now()}`)).uri;
}
