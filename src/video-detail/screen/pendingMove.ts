/**
 * The video that is being opened in place of another one. It outlives the page that began it: the page of the new video
 * covers itself until the player has it.
 */
interface PendingMove {
  targetId: string;
  startedAt: number;
}

let pending: PendingMove | null = null;

export function pendingMoveTo(id: string): PendingMove | null {
  return pending?.targetId === id ? pending : null;
}

export function beginMove(targetId: string): void {
  pending = { targetId, startedAt: Date.now() };
}

export function endMove(): void {
  pending = null;
}
