/** Files as far as their first bytes show what they are. */
export const PNG = Buffer.from('\x89PNG\r\n\x1a\n and some more bytes', 'latin1');
export const MP4 = Buffer.from('\0\0\0\x20ftypisom and a film', 'latin1');
