import type * as Native from './prepareLocalVideo';

// A "blob:" address stays readable for as long as the page is open.
export const prepareLocalVideo: typeof Native.prepareLocalVideo = async (uri) => uri;
