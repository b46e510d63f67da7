import type * as Native from './networkState';

/** A browser only reports whether it thinks it is online. */
function current(): Native.NetworkState {
  return { connected: navigator.onLine, reachable: navigator.onLine };
}

export const readNetworkState: typeof Native.readNetworkState = async () => current();
export const checkNetworkAnew: typeof Native.checkNetworkAnew = async () => current();

export const onNetworkChange: typeof Native.onNetworkChange = (listener) => {
  const report = () => listener(current());
  window.addEventListener('online', report);
  window.addEventListener('offline', report);
  return () => {
    window.removeEventListener('online', report);
    window.removeEventListener('offline', report);
  };
};
