import { useMemo } from 'react';
import { useLoad } from '@/services/data/useLoad';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { loadedValue } from '@/state/load';
import { useSettled } from '@/state/useSettled';
import { type ChannelSearchUser, searchChannels } from './searchChannels';

const TYPING_PAUSE_MS = 400;
const MOST_USERS = 2;

/** The best matches for this very query: none while it is still being typed or asked, and none after a failure. */
export function usePreviewUsers(q: string): readonly ChannelSearchUser[] {
  const settled = useSettled(q, TYPING_PAUSE_MS);
  const { load } = useLoad(['channelPreview', settled], () => searchChannels(settled), { enabled: settled !== '' });
  const { ready, blockedUsers } = useSafetyPreferences();
  const users = ready && settled === q ? loadedValue(load)?.users : undefined;
  return useMemo(
    () => (users ?? []).filter(({ uid }) => !blockedUsers.includes(uid)).slice(0, MOST_USERS),
    [users, blockedUsers],
  );
}
