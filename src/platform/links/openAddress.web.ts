import type * as Native from './openAddress';
import { openableAddress } from './openableAddress';

/** The kinds of address that open in a tab of their own. */
const inTabs = new Set(['http:', 'https:']);

const openTab = (address: string) => window.open(address, '_blank', 'noopener,noreferrer');

let frame: HTMLIFrameElement | undefined;

export const openAddress: typeof Native.openAddress = async (address) => {
  const target = openableAddress(address);
  const { protocol } = new URL(target);
  if (inTabs.has(protocol)) {
    openTab(target);
    return;
  }
  // The mail program takes over, and the page stays. Led there itself, it would be asked about half-written texts first; a
  // new tab would stay behind empty. The frame isn't removed: a browser can take seconds to start the program, and only
  // does so while the frame is there.
  frame ??= document.body.appendChild(Object.assign(document.createElement('iframe'), { hidden: true }));
  frame.onload = () => {
    // A document that can't be read from here is a website's. Where one takes the mail, it would stay unseen in the frame.
    if (frame?.contentDocument !== null) return;
    frame.remove();
    frame = undefined;
    // A slow website comes too late to open a tab. The next press then does.
    inTabs.add(protocol);
    openTab(target);
  };
  frame.src = target;
};
