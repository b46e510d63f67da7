import { createReadStream, type Stats, statSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import type { Exchange } from './http.ts';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.mp4': 'video/mp4',
  '.wasm': 'application/wasm',
};

/** The build writes these beside every text file. */
const COMPRESSED = [
  { encoding: 'br', ending: '.br' },
  { encoding: 'gzip', ending: '.gz' },
];

/** Serves the built browser app; every address that is no file opens the app, which finds its own screen. */
export function serveApp(folder: string, { request, response, url }: Exchange): void {
  const path = decodePath(url.pathname);
  const asset = path === null ? undefined : fileAt(join(folder, path));
  if (asset) {
    // Metro puts a hash into the names below these folders.
    const isHashed = url.pathname.startsWith('/_expo/') || url.pathname.startsWith('/assets/');
    send(
      response,
      asset,
      request.headers['accept-encoding'],
      isHashed ? 'public, max-age=31536000, immutable' : 'no-cache',
    );
    return;
  }
  const isPage = path !== null && extname(path) === '';
  const index = isPage ? fileAt(join(folder, 'index.html')) : undefined;
  if (index) {
    send(response, index, request.headers['accept-encoding'], 'no-cache');
    return;
  }
  response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found');
}

function decodePath(pathname: string): string | null {
  try {
    const path = normalize(decodeURIComponent(pathname));
    return path.startsWith('/') && !path.includes('\0') ? path : null;
  } catch {
    return null;
  }
}

interface File {
  path: string;
  stats: Stats;
}

function fileAt(path: string): File | undefined {
  const stats = statSync(path, { throwIfNoEntry: false });
  return stats?.isFile() ? { path, stats } : undefined;
}

function send(response: ServerResponse, file: File, accepted: string | string[] | undefined, caching: string): void {
  const encodings = String(accepted ?? '');
  const compressed = COMPRESSED.map(({ encoding, ending }) => ({ encoding, file: fileAt(file.path + ending) })).find(
    (form) => form.file && encodings.includes(form.encoding),
  );
  const sent = compressed?.file ?? file;
  response.writeHead(200, {
    'Content-Type': TYPES[extname(file.path)] ?? 'application/octet-stream',
    'Content-Length': sent.stats.size,
    'Cache-Control': caching,
    Vary: 'Accept-Encoding',
    ...(compressed ? { 'Content-Encoding': compressed.encoding } : {}),
  });
  createReadStream(sent.path).pipe(response);
}
