import bear from '@assets/frames/bear.png';
import bunny from '@assets/frames/bunny.png';
import cat from '@assets/frames/cat.png';
import deer from '@assets/frames/deer.png';
import devil from '@assets/frames/devil.png';
import dragon from '@assets/frames/dragon.png';
import frog from '@assets/frames/frog.png';
import puppy from '@assets/frames/puppy.png';
import unicorn from '@assets/frames/unicorn.png';

/** The picture of each profile frame. */
export const FRAMES = { bear, bunny, cat, deer, devil, dragon, frog, puppy, unicorn } as const;

export type FrameId = keyof typeof FRAMES;

/** The level from which a user may equip a frame. */
export const FRAME_LEVELS: Readonly<Record<FrameId, number>> = {
  bear: 5,
  frog: 10,
  bunny: 15,
  cat: 20,
  puppy: 25,
  deer: 30,
  unicorn: 40,
  dragon: 50,
  devil: 75,
};

export const MAX_LEVEL = Math.max(...Object.values(FRAME_LEVELS));

export function isFrameId(value: unknown): value is FrameId {
  return typeof value === 'string' && Object.hasOwn(FRAMES, value);
}

export const FRAME_IDS: readonly FrameId[] = Object.keys(FRAMES).filter(isFrameId);

/** "Cat": the same in every language. */
export function frameName(id: FrameId): string {
  return id.charAt(0).toUpperCase() + id.slice(1);
}

/** The level that unlocks the next frame. Undefined once all are unlocked. */
export function nextFrameLevel(level: number): number | undefined {
  return level < MAX_LEVEL ? Math.min(...Object.values(FRAME_LEVELS).filter((needed) => needed > level)) : undefined;
}
