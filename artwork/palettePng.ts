import { crc32, deflateSync } from 'node:zlib';
import { createCanvas, loadImage } from '@napi-rs/canvas';

const COLORS = 256;
const CHANNELS = [0, 1, 2, 3];
const SIGNATURE = Buffer.from('89504e470d0a1a0a', 'hex');

/** Pixels that will share one colour. `spread` is their squared error in the channel where they differ most. */
interface Bucket {
  pixels: number[];
  mean: number[];
  channel: number;
  spread: number;
}

/** The same picture with 256 colours, transparency included: about a third of the size that a browser writes. */
export async function palettePng(png: Buffer): Promise<Buffer> {
  const image = await loadImage(png);
  const { width, height } = image;
  const ctx = createCanvas(width, height).getContext('2d');
  ctx.drawImage(image, 0, 0);
  const buckets = bucketsOf(ctx.getImageData(0, 0, width, height).data);

  // Each row begins with the number of its filter, which stays 0.
  const rows = Buffer.alloc((width + 1) * height);
  for (const [index, { pixels }] of buckets.entries()) {
    for (const pixel of pixels) rows[pixel + Math.floor(pixel / width) + 1] = index;
  }
  const palette = buckets.map(({ mean: [red = 0, green = 0, blue = 0, alpha = 0] }) => ({
    color: [red, green, blue].map((value) => (alpha ? Math.round((value * 255) / alpha) : 0)),
    alpha: Math.round(alpha),
  }));
  return Buffer.concat([
    SIGNATURE,
    chunk('IHDR', Buffer.concat([uint32(width), uint32(height), Buffer.from([8, 3, 0, 0, 0])])),
    chunk('PLTE', Buffer.from(palette.flatMap(({ color }) => color))),
    chunk('tRNS', Buffer.from(palette.map(({ alpha }) => alpha))),
    chunk('IDAT', deflateSync(rows, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/** Splits the most mixed bucket in two until the palette is full. Colours are weighed by their alpha. */
function bucketsOf(rgba: Uint8ClampedArray): Bucket[] {
  const value = (pixel: number, channel: number) =>
    (rgba[pixel * 4 + channel] ?? 0) * (channel === 3 ? 1 : (rgba[pixel * 4 + 3] ?? 0) / 255);
  function bucketOf(pixels: number[]): Bucket {
    const sum = (term: (pixel: number) => number) => pixels.reduce((total, pixel) => total + term(pixel), 0);
    const mean = CHANNELS.map((channel) => sum((pixel) => value(pixel, channel)) / pixels.length);
    const spreads = mean.map((middle, channel) => sum((pixel) => (value(pixel, channel) - middle) ** 2));
    const spread = Math.max(...spreads);
    return { pixels, mean, channel: spreads.indexOf(spread), spread };
  }
  const all = Array.from({ length: rgba.length / 4 }, (_, pixel) => pixel);
  const clear = bucketOf(all.filter((pixel) => value(pixel, 3) === 0));
  const buckets = [clear, bucketOf(all.filter((pixel) => value(pixel, 3) > 0))];
  while (buckets.length < COLORS) {
    const worst = buckets.reduce((one, other) => (other.spread > one.spread ? other : one));
    const isLow = (pixel: number) => value(pixel, worst.channel) < (worst.mean[worst.channel] ?? 0);
    const halves = [worst.pixels.filter(isLow), worst.pixels.filter((pixel) => !isLow(pixel))];
    if (halves.some((half) => half.length === 0)) break;
    buckets.splice(buckets.indexOf(worst), 1, ...halves.map(bucketOf));
  }
  return buckets;
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type), data]);
  return Buffer.concat([uint32(data.length), body, uint32(crc32(body))]);
}

function uint32(number: number): Buffer {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(number);
  return bytes;
}
