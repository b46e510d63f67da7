import type * as Native from './audioSession';

/* A browser manages its audio session itself. */

export const setVideoAudioMode: typeof Native.setVideoAudioMode = async () => undefined;
export const setClipAudioMode: typeof Native.setClipAudioMode = async () => undefined;
export const activateAudioSession: typeof Native.activateAudioSession = async () => undefined;
