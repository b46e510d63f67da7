import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import {
  consumeGroupInvite,
  groupInvitation,
  hydrateGroupInvite,
  rememberGroupPath,
} from '@/accounts/invitations/groupInvitation';
import { groupIdFromPath } from '@/accounts/invitations/groupLinks';
import { useStore } from '@/state/Store';
import type { GroupInvitationView } from './gate';

/** Remembers the group of a link until the user can open it. Once `enabled`, visiting its page clears it. */
export function useGroupInvitation(enabled: boolean): GroupInvitationView {
  const path = usePathname();
  const { ready, groupId } = useStore(groupInvitation);

  useEffect(() => {
    rememberGroupPath(path);
    void hydrateGroupInvite();
  }, [path]);

  useEffect(() => {
    if (enabled && groupId && groupIdFromPath(path) === groupId) consumeGroupInvite(groupId);
  }, [enabled, groupId, path]);

  return { ready, groupId, path };
}
