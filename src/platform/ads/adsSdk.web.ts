import type * as Native from './adsSdk';

// The library has no browser build: importing it would break the bundle.
export const hasAdsSdk: typeof Native.hasAdsSdk = () => false;

export const loadAdsSdk: typeof Native.loadAdsSdk = () => Promise.reject(new Error('ads-unavailable'));
