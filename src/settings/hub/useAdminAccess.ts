import { useEffect, useReducer } from 'react';
import { ADMIN_REQUEST_TIMEOUT_MS, adminAccess } from '@/admin/adminRequest';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { useLoad } from '@/services/data/useLoad';
import { loadedValue } from '@/state/load';

/**
 * Whether the server lets the user into the review centre. It is asked again whenever the app comes to the front; while
 * it is being asked, and after a failure, the answer is no.
 */
export function useAdminAccess(): boolean {
  const [returns, countReturn] = useReducer((count: number) => count + 1, 0);
  useEffect(() => onAppActivity((activity) => activity === 'active' && countReturn()), []);
  const { load } = useLoad(['adminAccess', returns], adminAccess, { timeoutMs: ADMIN_REQUEST_TIMEOUT_MS });
  return loadedValue(load)?.allowed === true;
}
