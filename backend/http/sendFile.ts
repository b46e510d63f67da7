import { open } from 'node:fs/promises';
import type { OutgoingHttpHeaders, ServerResponse } from 'node:http';
import type { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { Exchange } from './exchange.ts';

/** The first and the last byte that are wanted. */
interface ByteRange {
  readonly first: number;
  readonly last: number;
}

/** The errors of a transfer that the client cancelled, which players do whenever they seek. */
const DROPPED = ['ERR_STREAM_PREMATURE_CLOSE', 'ERR_STREAM_UNABLE_TO_PIPE'];

/** Reads a Range header. A form that we don't serve means the whole file, as the protocol allows. */
export function byteRange(header: string | undefined, size: number): ByteRange | 'whole' | 'none' {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (!from && !to) return 'whole';
  const first = from ? Number(from) : Math.max(0, size - Number(to));
  const last = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (from && to && Number(to) < first) return 'whole';
  return first < size ? { first, last } : 'none';
}

/** Sends what comes, as fast as the client takes it. */
export async function sendStream(source: Readable, response: ServerResponse): Promise<void> {
  await pipeline(source, response).catch((error) => {
    if (!DROPPED.includes(error.code)) throw error;
  });
}

/** Sends a file, or the part of it that is asked for: players seek by ranges. */
export async function sendFile(
  { request, response }: Exchange,
  path: string,
  headers: OutgoingHttpHeaders,
): Promise<void> {
  await using file = await open(path);
  const { size } = await file.stat();
  const range = byteRange(request.headers.range, size);
  if (range === 'none') {
    response.writeHead(416, { 'Content-Range': `bytes */${size}` }).end();
    return;
  }
  const { first, last } = range === 'whole' ? { first: 0, last: size - 1 } : range;
  const length = last - first + 1;
  response.writeHead(range === 'whole' ? 200 : 206, {
    'Content-Length': length,
    'Accept-Ranges': 'bytes',
    'X-Content-Type-Options': 'nosniff',
    ...(range === 'whole' ? {} : { 'Content-Range': `bytes ${first}-${last}/${size}` }),
    ...headers,
  });
  if (request.method === 'HEAD' || length === 0) {
    response.end();
    return;
  }
  await sendStream(file.createReadStream({ start: first, end: last, autoClose: false }), response);
}
