import { readPart } from './localMedia';

/* An MP4 or MOV file consists of boxes, one in the other. Each starts with its length and a name of four letters. */

const BOXES_OF_TRACKS = ['moov', 'trak', 'mdia'];
const BEFORE_CONTENT = 8;
/** Up to the kind of track in a "hdlr" box. */
const HEAD = 20;

/** Whether a local video has a sound track. Of other formats only the server can tell: they count as having one. */
export async function hasSound(video: string): Promise<boolean> {
  const kinds = await kindsOfTracks(video, 0, Number.POSITIVE_INFINITY);
  return kinds.length === 0 || kinds.includes('soun');
}

async function kindsOfTracks(video: string, start: number, end: number): Promise<string[]> {
  const kinds: string[] = [];
  for (let at = start; at + HEAD <= end; ) {
    const bytes = await readPart(video, at, HEAD);
    if (bytes.length < HEAD) break;
    const head = new DataView(bytes.buffer, bytes.byteOffset, HEAD);
    const letters = (from: number) => String.fromCharCode(...bytes.subarray(from, from + 4));
    const name = letters(4);
    // 1 stands for a longer number that follows, and 0 for "up to the end".
    const length = head.getUint32(0) === 1 ? Number(head.getBigUint64(8)) : head.getUint32(0);
    if (name === 'hdlr') kinds.push(letters(16));
    if (BOXES_OF_TRACKS.includes(name)) kinds.push(...(await kindsOfTracks(video, at + BEFORE_CONTENT, at + length)));
    // All tracks are listed in one "moov".
    if (length < BEFORE_CONTENT || name === 'moov') break;
    at += length;
  }
  return kinds;
}
