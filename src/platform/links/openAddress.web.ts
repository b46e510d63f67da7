import type * as Native from './openAddress';
import { openableAddress } from './openableAddress';

let frame: HTMLIFrameElement | undefined;

export const openAddress: typeof Native.openAddress = async (address) => {
  const target = openableAddress(address);
  if (/^https?:/i.test(target)) {
    window.open(target, '_blank', 'noopener,noreferrer');
    return;
  }
  // The mail program takes over, and the page stays. Led there itself, it would be asked about half-written texts first; a
  // new tab would stay behind empty. The frame isn't removed: a browser can take seconds to start the program, and only
  // does so while the frame is there.
  frame ??= document.body.appendChild(Object.assign(document.createElement('iframe'), { hidden: true }));
  frame.src = target;
};
