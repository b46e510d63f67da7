import { useMe } from '@/services/people/me';
import { auth } from '@/shell/backend/firebase';
import { loadedValue } from '@/state/load';
import type { OwnAccount } from './identity';

/** The signed-in user's record and account. The record is live, so an edited profile shows on return to a menu. */
export function useOwnAccount(): OwnAccount & { loading: boolean } {
  const me = useMe();
  return { record: loadedValue(me), account: auth.currentUser, loading: me.state === 'loading' };
}
