import { type EditRecipe, editedLength, isTooLongForShort, type VideoEdits } from '@/records/videoEdits';
import type { TrimWindow } from './trimWindow';

/** All that the user has made of a video in the editor. Times are milliseconds. */
export interface Draft {
  video: string;
  isShort: boolean;
  /** Of the whole video. */
  duration: number;
  window: TrimWindow;
  edits: VideoEdits;
  muted: boolean;
  /** The address of the video whose sound is the music, or empty. */
  music: string;
  cover: { address: string; time: number } | null;
}

/** Whether others would see or hear anything but the video as it came. A cover travels beside the video. */
export function needsRender({ window, duration, edits, music, muted }: Draft): boolean {
  const isTrimmed = window.start > 0 || window.end < duration;
  const looksOther = edits.text.trim() !== '' || edits.filter !== 'none' || edits.speed !== 1;
  const soundsOther = edits.originalVolume !== 1 || music !== '' || muted;
  return isTrimmed || looksOther || soundsOther;
}

export function isTooLong({ isShort, window, edits }: Draft): boolean {
  return isShort && isTooLongForShort(editedLength({ ...window, speed: edits.speed }));
}

export function recipeOf({ edits, window: { start, end }, isShort, muted, cover }: Draft): EditRecipe {
  return { ...edits, start, end, isShort, muted, coverTime: cover?.time ?? start };
}
