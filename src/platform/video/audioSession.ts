import { setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';

/** Videos sound on a silenced phone and with the screen off, and other apps fall silent. */
export function setVideoAudioMode(): Promise<void> {
  return setAudioModeAsync({ playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'doNotMix' });
}

/** Shorts and stories sound on a silenced phone too, but stop in the background. */
export function setClipAudioMode(): Promise<void> {
  return setAudioModeAsync({ playsInSilentMode: true, shouldPlayInBackground: false, interruptionMode: 'doNotMix' });
}

export function activateAudioSession(): Promise<void> {
  return setIsAudioActiveAsync(true);
}
