import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import { type Fields, fieldsOf, firstPresent, isFields } from '@/records/fields';
import { ADDRESSES } from '@/records/readers';
import { isWithdrawn } from '@/records/withdrawn';
import { isExternalContent } from '@/services/content/contentKinds';
import { getVideoThumbnail, type PlaybackItem } from './playbackItem';

const MOST_ENTRIES = 50;
const OTHER_SITES = [
  'youtube.com',
  'youtu.be',
  'youtube-nocookie.com',
  'googlevideo.com',
  'twitch.tv',
  'dailymotion.com',
];
const NOT_LISTED: readonly unknown[] = ['private', 'unlisted', 'draft'];

function isPlayableAddress(address: string): boolean {
  if (!isSecureMediaAddress(address)) return false;
  const { hostname } = new URL(address);
  return !OTHER_SITES.some((site) => hostname === site || hostname.endsWith(`.${site}`));
}

function isListed(record: Fields): boolean {
  const { isDeleted, isDraft, visibility } = record;
  return !isWithdrawn(record) && isDeleted !== true && isDraft !== true && !NOT_LISTED.includes(visibility);
}

/** Turns any list of records into the player's queue: only the app's own videos that can be played, each once. */
export function nativePlaybackQueue(list: readonly unknown[], currentId: string): PlaybackItem[] {
  const taken = new Set([currentId]);
  const entries: PlaybackItem[] = [];
  for (const element of list) {
    if (entries.length === MOST_ENTRIES) break;
    const entry = isFields(element) ? entryOf(element) : null;
    if (!entry || taken.has(entry.id)) continue;
    taken.add(entry.id);
    entries.push(entry);
  }
  return entries;
}

function entryOf(record: Fields): PlaybackItem | null {
  const id = firstPresent(record.id, record.videoId);
  if (!id || isExternalContent(record) || !isListed(record)) return null;
  const stored = ADDRESSES.queue.map((name) => record[name]);
  const address = firstPresent(record.uri, ...stored, fieldsOf(record.sources)['720p']);
  if (!isPlayableAddress(address)) return null;
  return {
    ...record,
    id,
    videoUri: address,
    title: firstPresent(record.title, record.text, 'Korvex'),
    creatorName: firstPresent(record.creatorName, record.userName, record.username),
    thumbnail: getVideoThumbnail(record),
  };
}
