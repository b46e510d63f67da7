import type { ContentItem } from '../content/contentItem';
import { isYouTubeContent } from '../content/contentKinds';
import { firstUid } from '../people/userRecord';
import type { SafetyState } from './safetyState';
import { safetyPreferences } from './safetyStore';

/** Whether the person has neither hidden this item nor blocked who made it. */
export function canSeeContent(
  item: ContentItem | null | undefined,
  state: SafetyState = safetyPreferences.get(),
): boolean {
  if (!item || !state.ready) return false;
  if (isYouTubeContent(item)) {
    const video = String(item.externalId || item.id || '').replace(/^youtube:/, '');
    return !state.hiddenYouTubeVideos.includes(video) && !state.hiddenYouTubeChannels.includes(channelOf(item));
  }
  const id = String(item.id || item.videoId || '');
  return !state.hiddenVeskVideos.includes(id) && !state.blockedUsers.includes(contentOwnerId(item));
}

export function filterSafetyContent<T extends ContentItem>(
  items: readonly T[],
  state: SafetyState = safetyPreferences.get(),
): T[] {
  return items.filter((item) => canSeeContent(item, state));
}

function channelOf(item: ContentItem): string {
  const [creator, rawCreator] = [item, recordOf(item)].map((source) => source.creator as { id?: unknown } | undefined);
  return String(creator?.id || rawCreator?.id || item.channelId || '');
}

function recordOf(item: ContentItem): ContentItem {
  return (item.raw as ContentItem | null | undefined) ?? item;
}

/** Whose content this is, empty when it doesn't say. */
export function contentOwnerId(item: ContentItem): string {
  const { userRef, userId, userUid, ownerId, authorId, senderId, user } = recordOf(item);
  return firstUid(userRef, userId, userUid, ownerId, authorId, senderId, user);
}
