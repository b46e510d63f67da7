import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { Refusal } from '../errors.ts';
import type { Route } from '../http/exchange.ts';
import { sendFile } from '../http/sendFile.ts';
import { drawnAvatar } from './avatar.ts';
import { drawnCrest } from './crest.ts';

const FOLDER = join(import.meta.dirname, 'files');
const TYPES: Readonly<Record<string, string>> = { jpg: 'image/jpeg', mp4: 'video/mp4' };

/** The pictures and clips that come with the backend, for the demo and for tests, and drawn avatars and crests. */
export function mediaRoutes(): Route[] {
  const names = new Set(readdirSync(FOLDER));
  return [
    {
      method: 'GET',
      path: /^\/media\/(?<name>[\w.-]+)$/,
      handle(exchange) {
        const { name = '' } = exchange.params;
        const contentType = TYPES[name.slice(name.lastIndexOf('.') + 1)];
        if (!names.has(name) || !contentType) throw new Refusal('NOT_FOUND', `There is no media file "${name}".`);
        const headers = { 'Content-Type': contentType, 'Cache-Control': 'private, max-age=3600' };
        return sendFile(exchange, join(FOLDER, name), headers);
      },
    },
    drawing(/^\/avatar(\/api\/)?$/, drawnAvatar),
    drawing(/^\/crest$/, drawnCrest),
  ];
}

/** A picture that is drawn from the `name` in its address. */
function drawing(path: RegExp, draw: (name: string) => string): Route {
  return {
    method: 'GET',
    path,
    handle({ response, url }) {
      response.writeHead(200, { 'Content-Type': 'image/svg+xml; charset=utf-8', 'Cache-Control': 'max-age=86400' });
      response.end(draw(url.searchParams.get('name') ?? ''));
    },
  };
}
