import type * as Native from './audioSession';

/* A browser minds the sound of its pages itself. */

export const setVideoAudioMode: typeof Native.setVideoAudioMode = async () => undefined;
export const activateAudioSession: typeof Native.activateAudioSession = async () => undefined;
