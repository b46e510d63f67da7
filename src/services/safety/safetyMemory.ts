import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { readList, type SafetyLists, type SafetyState } from './safetyState';

const keyOf = (uid: string) => `korvex.safety.v1.${uid}`;

/** The device's copy of a person's lists. Nothing when there is none or it can't be read. */
export async function readRememberedSafety(uid: string): Promise<SafetyLists | 'of somebody else' | undefined> {
  try {
    const stored = JSON.parse((await readKey(keyOf(uid))) ?? 'null');
    if (!stored) return undefined;
    if (stored.uid !== uid) return 'of somebody else';
    return {
      blockedUsers: readList(stored.blockedUsers),
      hiddenYouTubeVideos: readList(stored.hiddenYouTubeVideos),
      hiddenYouTubeChannels: readList(stored.hiddenYouTubeChannels),
      hiddenVeskVideos: readList(stored.hiddenVeskVideos),
    };
  } catch {
    return undefined;
  }
}

export function rememberSafety(state: SafetyState): void {
  if (state.uid) writeKey(keyOf(state.uid), JSON.stringify(state)).catch(() => undefined);
}
