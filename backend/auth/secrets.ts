import { createHash, timingSafeEqual } from 'node:crypto';

/** What is stored of a secret that somebody else keeps and will show again. */
export function digestOf(secret: string): string {
  return createHash('sha256').update(secret).digest('hex');
}

/** Takes as long whether much or little of it is right. */
export function isSameSecret(a: string, b: string): boolean {
  const [left, right] = [Buffer.from(a), Buffer.from(b)];
  return left.length === right.length && timingSafeEqual(left, right);
}
