/** The video that somebody is about to publish. Times are milliseconds. */
export interface ChosenVideo {
  /** On this device, or where the editor has rendered it. */
  address: string;
  /** Such as "video/mp4", where it is known. */
  fileType?: string;
  /** The part that the editor has cut out. Without an end after the start, all of it. */
  start: number;
  end: number;
  /** Of the whole video; 0 until it is learnt. */
  length: number;
  /** It can't be played here, so nobody knows how long it is. */
  unplayable?: boolean;
}

export function playedPart({ start, end, length }: ChosenVideo): { from: number; to: number } {
  return { from: Math.min(start, length), to: end > start ? Math.min(end, length) : length };
}

/** How long viewers will see it. Null while that isn't known. */
export function secondsPlayed(video: ChosenVideo | null): number | null {
  if (!video || video.length <= 0 || video.unplayable) return null;
  const { from, to } = playedPart(video);
  return Math.max(0, to - from) / 1000;
}
