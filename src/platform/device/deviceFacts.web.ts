import type * as Native from './deviceFacts';

export const isIosApp: typeof Native.isIosApp = false;

export const deviceKind: typeof Native.deviceKind = () => {
  const agent = navigator.userAgent;
  // An iPad presents itself as a Mac; the touch screen gives it away.
  if (/iPad/.test(agent) || (/Macintosh/.test(agent) && navigator.maxTouchPoints > 1)) return 'tablet';
  if (/Android/.test(agent)) return /Mobile/.test(agent) ? 'phone' : 'tablet';
  return /iPhone|iPod/.test(agent) ? 'phone' : 'unknown';
};

export const isPhysicalDevice: typeof Native.isPhysicalDevice = () => true;
