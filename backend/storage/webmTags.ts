import { readSync, writeSync } from 'node:fs';
import type { FileHandle } from 'node:fs/promises';
import { Refusal } from '../errors.ts';
import { clearBytes } from './clearBytes.ts';

/*
 * WebM files consist of elements: an id, a length, and the content. Both numbers tell by the zeros that their first byte
 * begins with how long they are themselves.
 */

/** Holds all others but the file's header. */
const SEGMENT = '18538067';
/** The file's header, then what players need of a segment: its index, length, tracks, frames and places to jump to. */
const NEEDED = ['1a45dfa3', '114d9b74', '1549a966', '1654ae6b', '1f43b675', '1c53bb6b'];
const FREE_SPACE = 0xec;
/** Free space of any length, with eight bytes to tell it. */
const FREE_HEADER = 9;
/** Hours of film have some thousands. */
const MOST_ELEMENTS = 50_000;

/** Turns the tags of a WebM file, which may tell where it was made, into free space. */
export async function clearTags(file: FileHandle): Promise<void> {
  const { size } = await file.stat();
  let count = 0;
  for (let start = 0; start < size; ) {
    if (count++ === MOST_ELEMENTS) throw new Refusal('INVALID_ARGUMENT', 'The film has too many parts.');
    const header = Buffer.alloc(16);
    readSync(file.fd, header, 0, 16, start);
    const idBytes = bytesOfNumber(header[0]);
    const lengthBytes = bytesOfNumber(header[idBytes]);
    const id = header.toString('hex', 0, idBytes);
    const content = start + idBytes + lengthBytes;
    if (id === SEGMENT) {
      start = content;
      continue;
    }
    const length = lengthAt(header, idBytes, lengthBytes);
    // Broken, or a recording that was sent while it was made: its tags come first, and its frames have no known length.
    if (length === undefined) return;
    const end = Math.min(content + length, size);
    if (!NEEDED.includes(id) && end - start >= FREE_HEADER) {
      const free = Buffer.alloc(FREE_HEADER);
      free.writeBigUInt64BE((1n << 56n) + BigInt(end - start - FREE_HEADER), 1);
      free[0] = FREE_SPACE;
      writeSync(file.fd, free, 0, FREE_HEADER, start);
      await clearBytes(file, start + FREE_HEADER, end);
    }
    start = end;
  }
}

/** From 1 to 8, or 9 for a byte that begins no number. */
function bytesOfNumber(first = 0): number {
  return Math.clz32(first) - 23;
}

function lengthAt(header: Buffer, at: number, bytes: number): number | undefined {
  if (at > 4 || bytes > 8) return undefined;
  const length = BigInt.asUintN(7 * bytes, header.readBigUInt64BE(at) >> BigInt(64 - 8 * bytes));
  const isUnknown = length === 2n ** BigInt(7 * bytes) - 1n;
  return isUnknown ? undefined : Number(length);
}
