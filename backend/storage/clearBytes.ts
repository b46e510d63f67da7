import { writeSync } from 'node:fs';
import type { FileHandle } from 'node:fs/promises';
import { setImmediate } from 'node:timers/promises';

const ZEROS = Buffer.alloc(65_536);
const SMALL = 4096;
let smallParts = 0;

/**
 * Overwrites a part of a file with zeros. A hostile film has a million small parts to clear. They are written without a
 * wait for each, which would take minutes, but other requests are let in between.
 */
export async function clearBytes(file: FileHandle, start: number, end: number): Promise<void> {
  if (end - start <= SMALL) {
    if (end > start) writeSync(file.fd, ZEROS, 0, end - start, start);
    smallParts += 1;
    if (smallParts % 1000 === 0) await setImmediate();
    return;
  }
  for (let at = start; at < end; at += ZEROS.length) {
    await file.write(ZEROS, 0, Math.min(ZEROS.length, end - at), at);
  }
}
