import { writeSync } from 'node:fs';
import type { FileHandle } from 'node:fs/promises';
import { Refusal } from '../errors.ts';
import { clearBytes } from './clearBytes.ts';

const HEADER = 8;
/** Hours of recording have fewer. A file of nothing but tiny boxes must not keep the backend reading. */
const MOST_BOXES = 200_000;
/** Small boxes lie side by side: some hundred are read at once. */
const BYTES_AHEAD = 4096;

/** MP4 and MOV files consist of boxes, one in the other. Each starts with its length and a name of four letters. */
export interface Box {
  name: string;
  start: number;
  /** Where it goes on after its length and name. */
  content: number;
  end: number;
}

export class FilmBoxes {
  readonly file: FileHandle;
  #count = 0;
  #ahead: { start: number; bytes: Buffer } = { start: 0, bytes: Buffer.alloc(0) };

  constructor(file: FileHandle) {
    this.file = file;
  }

  /** The file itself, as the box around all others. */
  async whole(): Promise<Box> {
    return { name: '', start: 0, content: 0, end: (await this.file.stat()).size };
  }

  /** The boxes directly inside another one: all of them, or those of one name. */
  async *inside(outer: Box, name?: string): AsyncGenerator<Box> {
    for (let start = outer.content; start + HEADER <= outer.end; ) {
      if (this.#count++ === MOST_BOXES) throw new Refusal('INVALID_ARGUMENT', 'The film has too many parts.');
      const header = await this.#header(start);
      const box = { name: header.toString('latin1', 4, HEADER), start, ...extentOf(header, start, outer.end) };
      if (!name || name === box.name) yield box;
      start = box.end;
    }
  }

  /** The first box at the end of a path of names. */
  async find(outer: Box, ...path: string[]): Promise<Box | undefined> {
    const [name, ...others] = path;
    if (!name) return outer;
    for await (const box of this.inside(outer, name)) return this.find(box, ...others);
  }

  async #header(start: number): Promise<Buffer> {
    const end = start + 2 * HEADER;
    const { start: from, bytes } = this.#ahead;
    if (start < from || end > from + bytes.length) {
      this.#ahead = { start, bytes: await this.read(start, BYTES_AHEAD) };
    }
    return this.#ahead.bytes.subarray(start - this.#ahead.start);
  }

  /** Bytes behind the file's end read as zeros. */
  async read(position: number, length: number): Promise<Buffer> {
    const { start, bytes } = this.#ahead;
    const end = position + length - start;
    if (position >= start && end <= bytes.length) return bytes.subarray(position - start, end);
    return (await this.file.read(Buffer.alloc(length), 0, length, position)).buffer;
  }

  /** Turns a box into free space of the same length. `inside` may still have read its former name ahead. */
  async free({ start, content, end }: Box): Promise<void> {
    writeSync(this.file.fd, 'free', start + 4);
    await clearBytes(this.file, content, end);
  }
}

/** A length of 1 stands for a longer number behind the name, and 0 for "up to the end". So does a broken one here. */
function extentOf(header: Buffer, start: number, outerEnd: number): Pick<Box, 'content' | 'end'> {
  const short = header.readUInt32BE();
  const content = start + (short === 1 ? 2 * HEADER : HEADER);
  const end = start + (short === 1 ? Number(header.readBigUInt64BE(HEADER)) : short);
  return { content: Math.min(content, outerEnd), end: end < content || end > outerEnd ? outerEnd : end };
}
