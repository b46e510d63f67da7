import type * as Native from './leftRecording';

// A browser's recordings end with the page.
export const noteRecording: typeof Native.noteRecording = () => undefined;
export const forgetRecording: typeof Native.forgetRecording = () => undefined;
export const cleanUpMedia: typeof Native.cleanUpMedia = () => undefined;
export const useLeftRecording: typeof Native.useLeftRecording = () => undefined;
