import { createReadStream } from 'node:fs';
import { pipeline } from 'node:stream/promises';
import type { Exchange } from '../http.ts';
import type { FileObject } from './objects.ts';

/** The first and the last byte that are wanted. */
interface ByteRange {
  readonly first: number;
  readonly last: number;
}

/** Reads a Range header. A form that we don't serve means the whole file, as the protocol allows. */
export function byteRange(header: string | undefined, size: number): ByteRange | 'whole' | 'none' {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (!from && !to) return 'whole';
  const first = from ? Number(from) : Math.max(0, size - Number(to));
  const last = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (from && to && Number(to) < first) return 'whole';
  return first < size ? { first, last } : 'none';
}

/** Sends an object's bytes, or the part that is asked for: players seek by ranges. */
export async function sendObject(
  { request, response }: Exchange,
  object: Pick<FileObject, 'file' | 'size' | 'contentType' | 'published'>,
): Promise<void> {
  const { size } = object;
  const range = byteRange(request.headers.range, size);
  if (range === 'none') {
    response.writeHead(416, { 'Content-Range': `bytes */${size}` }).end();
    return;
  }
  const { first, last } = range === 'whole' ? { first: 0, last: size - 1 } : range;
  const length = last - first + 1;
  response.writeHead(range === 'whole' ? 200 : 206, {
    'Content-Type': object.contentType,
    'Content-Length': length,
    'Accept-Ranges': 'bytes',
    // What only some may see must not outlive their sign-in in the browser's cache.
    'Cache-Control': object.published ? 'private, max-age=3600' : 'no-store',
    'X-Content-Type-Options': 'nosniff',
    ...(range === 'whole' ? {} : { 'Content-Range': `bytes ${first}-${last}/${size}` }),
  });
  if (request.method === 'HEAD' || length === 0) {
    response.end();
    return;
  }
  await pipeline(createReadStream(object.file, { start: first, end: last }), response).catch(() => {
    // Players drop a running transfer whenever they seek.
  });
}
