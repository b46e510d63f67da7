import { onAuthStateChanged } from 'firebase/auth';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { onIncomingLink } from '@/platform/links/incomingLinks';
import { COLLECTIONS } from '@/records/collections';
import { recordAt } from '@/services/data/records';
import { watchRecord } from '@/services/data/watch';
import { auth } from '@/shell/backend/firebase';
import { profileProgress } from '../profile/profileProgress';
import { saveInvitation } from './pendingInvitation';
import { syncInvitation } from './syncInvitation';

let started = false;

/** Captures invitation codes from links, and hands them over whenever something may have changed, while the app runs. */
export function startInvitations(): void {
  if (started) return;
  started = true;
  onIncomingLink((address) => {
    const code = invitationIn(address);
    if (code) saveInvitation(code).then(syncInvitation, () => undefined);
  });
  let stopWatching = () => {};
  onAuthStateChanged(auth, (user) => {
    stopWatching();
    stopWatching = user ? watchReadiness(user.uid) : () => {};
    void syncInvitation();
  });
  onAppActivity((activity) => {
    if (activity === 'active') void syncInvitation();
  });
}

/** Web links and links of the app's own scheme alike. */
export function invitationIn(address: string): string | null {
  return /\/invite\/([0-9a-f]{16})(?=[/?#]|$)/i.exec(address)?.[1] ?? null;
}

/** An invitation counts once the invited person has a profile: that moment is worth another call. */
function watchReadiness(uid: string): () => void {
  let wasReady = false;
  return watchRecord(
    recordAt(COLLECTIONS.users, uid),
    (record) => {
      const { complete, legalVersion } = profileProgress(record ?? undefined);
      const isReady = complete && Boolean(legalVersion);
      if (isReady && !wasReady) void syncInvitation();
      wasReady = isReady;
    },
    () => undefined,
  );
}
