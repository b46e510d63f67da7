import { openLocalMedia } from '@/platform/media/localMedia';
import { COLLECTIONS } from '@/records/collections';
import { firstFilled, textOf, textsOf } from '@/records/fields';
import { COVERS, TITLES, titleOf } from '@/records/readers';
import { buildSearchKeywords, normalizeSearchText, searchPhrase } from '@/records/searchText';
import { updateModeratedDocument } from '@/services/data/moderatedAccess';
import { readRecord } from '@/services/data/readRecord';
import { recordAt } from '@/services/data/records';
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
  /** Category, subcategory and hashtags, by which the video is found too. */
  topics: string[];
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
    topics: [textOf(record.category), textOf(record.subcategory), ...textsOf(record.hashtags)],
  };
}

/** A text may have been published longer than it can be typed here. It may stay so, but not be changed and stay so. */
export function isOverLimit(field: keyof typeof LONGEST, details: VideoDetails, stored: VideoDetails): boolean {
  const text = details[field].trim();
  return text.length > LONGEST[field] && text !== stored[field].trim();
}

/** Writes the details, which sends the video back to review. */
export async function saveVideoDetails(video: OwnVideo, details: VideoDetails): Promise<void> {
  const title = details.title.trim();
  const description = details.description.trim();
  const thumbnail = details.picked ? await uploadThumbnail(video.id, details.picked) : video.thumbnail;
  await updateModeratedDocument(recordAt(COLLECTIONS.videos, video.id), {
    text: title,
    title,
    description,
    commentsEnabled: details.commentsEnabled,
    ...(thumbnail && { thumbnail }),
    searchTitle: normalizeSearchText(title),
    searchDescription: searchPhrase(description),
    searchKeywords: buildSearchKeywords([title, description, ...video.topics]),
  });
}

async function uploadThumbnail(id: string, address: string): Promise<string> {
  return (await uploadQuarantinedMedia(await openLocalMedia(address), `${id}_${Date.now()}`)).uri;
}
