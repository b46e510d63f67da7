import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { Refusal } from '../errors.ts';
import type { Exchange, Route } from '../http/exchange.ts';
import { sendFile } from '../http/sendFile.ts';
import type { Projects } from '../project.ts';
import { drawnAvatar } from './avatar.ts';
import { drawnCrest } from './crest.ts';
import { opensPreview } from './previews.ts';

const FOLDER = join(import.meta.dirname, 'files');
const TYPES: Readonly<Record<string, string>> = { jpg: 'image/jpeg', mp4: 'video/mp4' };

/** The pictures and clips that come with the backend, for the demo and for tests, and drawn avatars and crests. */
export function mediaRoutes(projects: Projects): Route[] {
  const names = new Set(readdirSync(FOLDER));
  const send = (exchange: Exchange, caching: string) => {
    const { name = '' } = exchange.params;
    const contentType = TYPES[name.slice(name.lastIndexOf('.') + 1)];
    if (!names.has(name) || !contentType) throw new Refusal('NOT_FOUND', `There is no media file "${name}".`);
    return sendFile(exchange, join(FOLDER, name), { 'Content-Type': contentType, 'Cache-Control': caching });
  };
  return [
    {
      method: 'GET',
      path: /^\/media\/(?<name>[\w.-]+)$/,
      handle: (exchange) => send(exchange, 'private, max-age=3600'),
    },
    {
      method: 'GET',
      path: /^\/media-preview\/(?<project>[^/]+)\/(?<name>[\w.-]+)$/,
      handle(exchange) {
        const { project = '', name = '' } = exchange.params;
        if (!opensPreview(projects.get(project), name, exchange.url.searchParams.get('token') ?? '')) {
          throw new Refusal('PERMISSION_DENIED', 'This preview has expired.');
        }
        return send(exchange, 'no-store');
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
