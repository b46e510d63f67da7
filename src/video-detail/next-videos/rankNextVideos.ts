import { fieldsOf, firstPresent } from '@/records/fields';
import { ADDRESSES } from '@/records/readers';
import { millisOf } from '@/records/storedTime';
import type { VideoRecord } from '@/records/video';
import { isWithdrawn } from '@/records/withdrawn';
import { isShortContent } from '@/services/content/contentKinds';
import { type VideoWords, videoWords } from './videoWords';

export function playbackUriOf(video: VideoRecord): string {
  const sources = fieldsOf(video.sources);
  const stored = ADDRESSES.queue.map((name) => video[name]);
  return firstPresent(...stored, sources['720p'], sources['360p'], sources['1080p']);
}

export function isPlayable(video: VideoRecord): boolean {
  return !isWithdrawn(video) && playbackUriOf(video) !== '';
}

const countShared = (these: Iterable<string>, those: ReadonlySet<string>) =>
  [...these].filter((word) => those.has(word)).length;
const isSame = (one: string, other: string) => one !== '' && one === other;

function score(current: VideoWords, candidate: VideoWords): number {
  const sharedTitle = countShared(current.titleWords, candidate.titleWords);
  const sharedTags = countShared(candidate.tags, new Set(current.tags));
  const sharedWords = countShared(candidate.words, current.words);
  return (
    (isSame(current.artist, candidate.artist) ? 120 : 0) +
    (sharedTitle >= 2 ? 70 : 0) +
    (isSame(current.subcategory, candidate.subcategory) ? 45 : 0) +
    (isSame(current.category, candidate.category) ? 25 : 0) +
    Math.min(36, 12 * sharedTags) +
    Math.min(40, 8 * sharedWords) +
    (isSame(current.creator, candidate.creator) ? 8 : 0)
  );
}

/** How well a video follows another one: up to 344 points. Part of the ranking's interface; no screen needs it yet. */
export function getRecommendationScore(current: VideoRecord, candidate: VideoRecord): number {
  return score(videoWords(current), videoWords(candidate));
}

/** The current video, then every playable one of the catalogue: the most related first, of equals the newest. */
export function rankNextVideos(current: VideoRecord, catalogue: readonly VideoRecord[]): VideoRecord[] {
  const known = new Set([current.id]);
  const words = videoWords(current);
  const candidates = catalogue.flatMap((video) => {
    const { id } = video;
    if (known.has(id) || !isPlayable(video)) return [];
    known.add(id);
    return [{ video, points: score(words, videoWords(video)), createdAt: millisOf(video.createdAt) }];
  });
  candidates.sort((a, b) => b.points - a.points || b.createdAt - a.createdAt);
  return [current, ...candidates.map(({ video }) => video)];
}

/** What the player goes on with after the first of the ranked videos: the best one not yet opened, then the others. */
export function playableNext([, ...ranked]: readonly VideoRecord[], opened: ReadonlySet<string>): VideoRecord[] {
  // A short leads to a page of its own, where the queue would end.
  const videos = ranked.filter((video) => !isShortContent(video));
  const fresh = videos.find((video) => !opened.has(video.id));
  return fresh ? [fresh, ...videos.filter((video) => video !== fresh)] : videos;
}
