import { crc32 } from 'node:zlib';
import { gifBlocks, jpegSegments } from './pictureParts.ts';

/*
 * Cameras and editors write into a picture where it was made, and everybody who may see it loads the file as it was
 * uploaded. What browsers need for drawing it is kept, and the rest is emptied. The file keeps its length.
 */

/** Empties whatever a file holds besides its picture. Of the camera's notes only the one that turns it upright stays. */
export function clearPictureMetadata(file: Buffer, contentType: string): void {
  CLEANERS.get(contentType)?.(file);
}

const CLEANERS: ReadonlyMap<string, (file: Buffer) => void> = new Map([
  ['image/png', clearPng],
  ['image/jpeg', clearJpeg],
  ['image/gif', clearGif],
  ['image/webp', clearWebp],
]);

const COMMENT = 0xfe;
/** What the notes of a JPEG begin with that tell its colours. */
const JPEG_COLOURS = ['JFIF\0', 'ICC_PROFILE\0', 'Adobe\0'];

function clearJpeg(file: Buffer): void {
  for (const { marker, start, end } of jpegSegments(file)) {
    if (marker === 0xd9) {
      // Behind the picture phones keep others, and the seconds of film around it, each with its own place.
      file.subarray(end).fill(0);
      return;
    }
    const isNote = marker === COMMENT || (marker >= 0xe0 && marker <= 0xef);
    if (!isNote) continue;
    const note = file.subarray(start, end);
    const beginning = note.toString('latin1', 0, 12);
    if (beginning.startsWith(EXIF)) keepOrientation(note);
    else if (!JPEG_COLOURS.some((name) => beginning.startsWith(name))) note.fill(0);
  }
}

/** The chunks with a PNG's picture, colours and movement. */
const PNG_CHUNKS = /^(?:IHDR|PLTE|IDAT|IEND|tRNS|cHRM|gAMA|iCCP|sRGB|cICP|mDCV|cLLI|sBIT|bKGD|pHYs|acTL|fcTL|fdAT)$/;

function clearPng(file: Buffer): void {
  for (let start = 8; start + 8 <= file.length; ) {
    const name = file.toString('latin1', start + 4, start + 8);
    const end = start + 8 + file.readUInt32BE(start);
    if (!PNG_CHUNKS.test(name)) {
      const chunk = file.subarray(start + 4, end);
      if (name === 'eXIf') keepOrientation(chunk.subarray(4));
      // A name that decoders pass over: an empty text would be a broken one.
      else chunk.fill(0).write('voId');
      if (end + 4 <= file.length) file.writeUInt32BE(crc32(chunk), end);
    }
    start = end + 4;
    if (name === 'IEND') file.subarray(start).fill(0);
  }
}

/** The chunks with a WebP's picture, colours and movement. */
const WEBP_CHUNKS = ['VP8X', 'VP8 ', 'VP8L', 'ALPH', 'ANIM', 'ANMF', 'ICCP'];

function clearWebp(file: Buffer): void {
  for (let start = 12; start + 8 <= file.length; ) {
    const name = file.toString('latin1', start, start + 4);
    const length = file.readUInt32LE(start + 4);
    const chunk = file.subarray(start + 8, start + 8 + length);
    if (name === 'EXIF') keepOrientation(chunk);
    else if (!WEBP_CHUNKS.includes(name)) chunk.fill(0);
    // Chunks begin at even places.
    start += 8 + length + (length % 2);
  }
}

/** The extensions of a GIF that tell how often it moves, and its colours. */
const GIF_EXTENSIONS = ['NETSCAPE2.0', 'ANIMEXTS1.0', 'ICCRGBG1012'];

function clearGif(file: Buffer): void {
  let last = 0;
  for (const { place, isFrame, data, end } of gifBlocks(file)) {
    last = end;
    const label = file[place + 1];
    const isApplication = label === 0xff && !GIF_EXTENSIONS.includes(file.toString('latin1', data + 1, data + 12));
    if (isFrame || !(label === COMMENT || isApplication)) continue;
    for (let start = data, length = file[start]; length; length = file[start]) {
      file.subarray(start + 1, start + 1 + length).fill(0);
      start += 1 + length;
    }
  }
  if (file[last] === 0x3b) file.subarray(last + 1).fill(0);
}

const EXIF = 'Exif\0\0';
/** Notes of a camera that hold one entry: which way is up. It is a byte at `ORIENTATION`. */
const ONLY_ORIENTATION = Buffer.from('4d4d002a000000080001011200030000000100010000' + '00000000', 'hex');
const ORIENTATION = 19;

/** Clears the notes of a camera but for the one by which browsers turn the picture upright. */
function keepOrientation(notes: Buffer): void {
  const tiff = notes.subarray(notes.toString('latin1', 0, EXIF.length) === EXIF ? EXIF.length : 0);
  const orientation = tiff.length < ONLY_ORIENTATION.length ? 0 : orientationIn(tiff);
  tiff.fill(0);
  if (!orientation) return;
  ONLY_ORIENTATION.copy(tiff);
  tiff[ORIENTATION] = orientation;
}

/** From 1, which is upright, to 8. */
function orientationIn(tiff: Buffer): number {
  const isLittleEndian = tiff[0] === 0x49;
  const read = (place: number, bytes: number) =>
    isLittleEndian ? tiff.readUIntLE(place, bytes) : tiff.readUIntBE(place, bytes);
  // A hostile picture has a million notes that end too early. An error for each would take seconds.
  const list = Math.min(read(4, 4), tiff.length - 2);
  const end = Math.min(list + 2 + 12 * read(list, 2), tiff.length);
  for (let entry = list + 2; entry + 12 <= end; entry += 12) {
    const orientation = read(entry, 2) === 0x0112 ? read(entry + 8, 2) : 0;
    if (orientation >= 1 && orientation <= 8) return orientation;
  }
  return 1;
}
