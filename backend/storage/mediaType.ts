import { MAX_VIDEO_BYTES } from '../../src/records/uploads.ts';

/** How many bytes of a file `mediaTypeOf` needs. */
export const HEAD_BYTES = 512;

/** These share the container of MP4 videos, but are pictures. */
const PICTURE_BRANDS = ['avif', 'avis', 'heic', 'heim', 'heis', 'heix', 'mif1', 'msf1', 'crx '];

/** What a file's first bytes show it to be: one of the accepted picture and video types, or null. */
export function mediaTypeOf(head: Uint8Array): string | null {
  const bytes = Buffer.from(head.subarray(0, HEAD_BYTES));
  const text = bytes.toString('latin1');
  if (text.startsWith('\xff\xd8\xff')) return 'image/jpeg';
  if (text.startsWith('\x89PNG\r\n\x1a\n')) return 'image/png';
  if (/^GIF8[79]a/.test(text)) return 'image/gif';
  if (text.startsWith('RIFF') && text.startsWith('WEBP', 8)) return 'image/webp';
  if (text.startsWith('\x1a\x45\xdf\xa3') && text.includes('webm')) return 'video/webm';

  if (/^.{4}(?:ftyp|moov|mdat|wide)/s.test(text)) return filmTypeOf(bytes);
  return null;
}

/**
 * MP4 and QuickTime begin with a box: its length, its name and, if that is "ftyp", the formats that the file follows.
 * Browsers show a picture wherever its address stands, also one that is a film by its name or first format.
 */
function filmTypeOf(head: Buffer): string | null {
  const length = head.readUInt32BE(0);
  // Old QuickTime files don't name their format. Of a bitmap, "BM" would be the length: more than a gigabyte.
  if (head.toString('latin1', 4, 8) !== 'ftyp') return length <= MAX_VIDEO_BYTES ? 'video/quicktime' : null;
  // Lengths below its least one have meanings of their own, under which the formats lie elsewhere.
  if (length < 16 || length > HEAD_BYTES) return null;
  const formats = head.toString('latin1', 8, length);
  if (PICTURE_BRANDS.some((brand) => formats.includes(brand))) return null;
  return formats.startsWith('qt  ') ? 'video/quicktime' : 'video/mp4';
}
