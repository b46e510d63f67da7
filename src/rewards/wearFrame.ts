import { changeMyRecord } from '@/services/people/changeMyRecord';
import type { FrameId } from './profileFrames';

/** A transaction, because a plain write would wait offline without end, and show as saved meanwhile. */
export function wearFrame(frame: FrameId): Promise<void> {
  return changeMyRecord((_, write) => write({ equippedFrame: frame }));
}
