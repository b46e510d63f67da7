import { localBackendOrigin } from '../buildSettings';

/** Whether media may be shown from an address: https, or the local backend in a build that uses it. Nothing else. */
export function isSecureMediaAddress(address: unknown): address is string {
  if (typeof address !== 'string') return false;
  try {
    const { protocol, origin } = new URL(address);
    // A "blob:" address has the origin of the page that made it.
    return protocol === 'https:' || (protocol !== 'blob:' && origin === localBackendOrigin());
  } catch {
    return false;
  }
}
