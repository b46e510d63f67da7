import type * as Native from './openAddress';
import { openableAddress } from './openableAddress';

export const openAddress: typeof Native.openAddress = async (address) => {
  const target = openableAddress(address);
  if (/^https?:/i.test(target)) window.open(target, '_blank', 'noopener,noreferrer');
  // A mail program takes over: a new tab would stay behind empty.
  else window.location.href = target;
};
