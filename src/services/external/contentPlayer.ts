import type { ExternalContentItem } from './contentApi';

const LONGEST_MESSAGE = 300;

/** Parses a message of the player page. Null for anything but a known event of the current item. */
export function parseContentPlayerEvent(message: unknown, currentId: string): 'ended' | 'autoplayBlocked' | null {
  if (typeof message !== 'string' || message.length > LONGEST_MESSAGE || !currentId.startsWith('youtube:')) return null;
  try {
    const event = JSON.parse(message);
    const isKnown = event?.type === 'ended' || event?.type === 'autoplayBlocked';
    return isKnown && event.id === currentId ? event.type : null;
  } catch {
    return null;
  }
}

/** What plays after the current item, or null when nothing of the queue is left. */
export function nextYouTubeVideo(
  queue: readonly ExternalContentItem[],
  currentId: string,
  played: ReadonlySet<string>,
): ExternalContentItem | null {
  const next = queue.find(
    ({ id, source, isLive }) =>
      source === 'youtube' && /^youtube:[\w-]{11}$/.test(id) && id !== currentId && !played.has(id) && !isLive,
  );
  return next ?? null;
}

interface AdvanceConditions {
  /** The user's autoplay setting. */
  enabled: boolean;
  /** The player is open. */
  focused: boolean;
  /** The app is in front. */
  active: boolean;
  visible: boolean;
  live: boolean;
}

export function canAdvanceYouTube({ enabled, focused, active, visible, live }: AdvanceConditions): boolean {
  return enabled && focused && active && visible && !live;
}
