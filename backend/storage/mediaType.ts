/** How many bytes of a file `mediaTypeOf` needs. */
export const HEAD_BYTES = 64;

/** These share the container of MP4 videos, but are pictures that browsers can't show. */
const PICTURE_BRANDS = /^(?:avi[fs]|hei[cmsx]|hev[cmsx]|mif1|msf1|crx )/;

/** What a file's first bytes show it to be: one of the accepted picture and video types, or null. */
export function mediaTypeOf(head: Uint8Array): string | null {
  const text = Buffer.from(head.subarray(0, HEAD_BYTES)).toString('latin1');
  if (text.startsWith('\xff\xd8\xff')) return 'image/jpeg';
  if (text.startsWith('\x89PNG\r\n\x1a\n')) return 'image/png';
  if (/^GIF8[79]a/.test(text)) return 'image/gif';
  if (text.startsWith('RIFF') && text.startsWith('WEBP', 8)) return 'image/webp';
  if (text.startsWith('\x1a\x45\xdf\xa3') && text.includes('webm')) return 'video/webm';

  const box = text.slice(4, 8);
  const brand = text.slice(8, 12);
  if (box === 'ftyp' && brand === 'qt  ') return 'video/quicktime';
  if (box === 'ftyp' && !PICTURE_BRANDS.test(brand)) return 'video/mp4';
  // Old QuickTime files begin without naming their brand.
  if (['moov', 'mdat', 'wide'].includes(box)) return 'video/quicktime';
  return null;
}
