import { gifBlocks, jpegSegments } from './pictureParts.ts';

/** A little more than 8K. A tiny file can claim a picture that would fill the memory of whoever looks at it. */
export const MOST_POINTS = 40_000_000;

/**
 * Width times height of a picture, as its file tells them. For a moving one, the points of its largest frame. Undefined
 * where a browser wouldn't find a size either, and for a JPEG that takes too long to draw.
 */
export function pointsIn(file: Buffer, contentType: string): number | undefined {
  try {
    return READERS.get(contentType)?.(file) || undefined;
  } catch (error) {
    // The file ends too early.
    if (error instanceof RangeError) return undefined;
    throw error;
  }
}

const READERS: ReadonlyMap<string, (file: Buffer) => number | undefined> = new Map([
  ['image/png', pngPoints],
  ['image/jpeg', jpegPoints],
  ['image/gif', gifPoints],
  ['image/webp', webpPoints],
]);

function pngPoints(file: Buffer): number | undefined {
  return file.toString('latin1', 12, 16) === 'IHDR' ? file.readUInt32BE(16) * file.readUInt32BE(20) : undefined;
}

/** A JPEG's frame header has one of the markers C0 to CF, except for these. */
const TABLES = [0xc4, 0xc8, 0xcc];

/** Photos have some ten. A scan of twenty bytes can make decoders go over the whole picture once more. */
const MOST_SCANS = 64;
/** Its marker, and the first byte of its length. */
const SCAN = '\xff\xda\0';

/**
 * Counts whatever begins like a scan, also in previews and behind the end: decoders disagree about which scans of a
 * broken file they draw. Nothing else in a photo holds these bytes, except by a rare chance.
 */
function hasTooManyScans(file: Buffer): boolean {
  const scans = file.toString('latin1').split(SCAN, MOST_SCANS + 2).length - 1;
  return scans > MOST_SCANS;
}

/** Its frame header comes after any number of other segments. Those may hold a preview with a header of its own. */
function jpegPoints(file: Buffer): number | undefined {
  if (hasTooManyScans(file)) return undefined;
  for (const { marker, start } of jpegSegments(file)) {
    const isFrame = marker >= 0xc0 && marker <= 0xcf && !TABLES.includes(marker);
    if (isFrame) return file.readUInt16BE(start + 1) * file.readUInt16BE(start + 3);
    const endsHeaders = marker === 0xd9 || marker === 0xda;
    if (endsHeaders) return undefined;
  }
}

/** Frames may reach beyond the width or the height at the file's beginning: browsers then enlarge the picture. */
function gifPoints(file: Buffer): number | undefined {
  let width = file.readUInt16LE(6);
  let height = file.readUInt16LE(8);
  for (const { place, isFrame, data } of gifBlocks(file)) {
    // Chromium takes what follows the name of an empty one for its content, and finds other frames than we would.
    const isEmptyApplication = !isFrame && file[place + 1] === 0xff && file[data + 1 + (file[data] ?? 0)] === 0;
    if (isEmptyApplication) return undefined;
    if (!isFrame) continue;
    // The distance from the left or top edge, then the frame's own width or height.
    const reach = (offset: number) => file.readUInt16LE(place + offset) + file.readUInt16LE(place + offset + 4);
    width = Math.max(width, reach(1));
    height = Math.max(height, reach(3));
  }
  return width * height;
}

function webpPoints(file: Buffer): number | undefined {
  switch (file.toString('latin1', 12, 16)) {
    case 'VP8 ':
      return (file.readUInt16LE(26) & 0x3fff) * (file.readUInt16LE(28) & 0x3fff);
    case 'VP8L': {
      const sides = file.readUInt32LE(21);
      return ((sides & 0x3fff) + 1) * (((sides >>> 14) & 0x3fff) + 1);
    }
    case 'VP8X':
      return (file.readUIntLE(24, 3) + 1) * (file.readUIntLE(27, 3) + 1);
  }
}
