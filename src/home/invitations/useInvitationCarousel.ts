import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { useLoad } from '@/services/data/useLoad';
import { useUid } from '@/services/session';
import { loadedValue } from '@/state/load';

const KEY = 'invite.carousel.dismissed.';

/** Whether the carousel invites the user to bring friends. Hidden until the device has answered. */
export function useInvitationCarousel() {
  const uid = useUid();
  const { load, change } = useLoad(['invitationSlide'], async () => (await readKey(KEY + uid)) !== '1');
  return {
    visible: loadedValue(load) === true,
    dismiss() {
      change(() => false);
      // After a failed write the slide comes back some day, which does no harm.
      writeKey(KEY + uid, '1').catch(() => undefined);
    },
  };
}
