/** Files as far as their first bytes show what they are. The pictures have 16 by 9 points. */
export const PNG = Buffer.from('\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\x10\0\0\0\x09 and some bytes', 'latin1');
export const JPEG = Buffer.from('\xff\xd8\xff\xc0\0\x11\x08\0\x09\0\x10 and a picture', 'latin1');
export const MP4 = Buffer.from('\0\0\0\x20ftypisom and a film', 'latin1');
