import type * as Native from './databaseHost';

/**
 * A browser opens only six connections to one host, for all tabs together, and each tab keeps one or two of them busy
 * with the database. So each tab calls this machine by another name.
 */
export const databaseHost: typeof Native.databaseHost = (backendHost) => {
  if (backendHost !== 'localhost' || globalThis.location?.hostname !== 'localhost') return backendHost;
  // Safari may not know such names. With this one at least the app's files and pictures have connections of their own.
  if (navigator.vendor.startsWith('Apple')) return '127.0.0.1';
  return `t${Math.random().toString(36).slice(2)}.localhost`;
};
