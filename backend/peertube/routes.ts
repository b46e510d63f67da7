import { createRequire } from 'node:module';
import { contentItem } from '../content-api/content.ts';
import type { Route } from '../http/exchange.ts';
import { sendFile } from '../http/sendFile.ts';
import { sendFramedPage } from '../pages/framedPage.ts';
import { LOCAL_PROJECT, type Projects } from '../project.ts';
import { embedPage } from './embedPage.ts';

/** A PeerTube server for the shorts that the content API lists, and the player script out of its package. */
export function peerTubeRoutes(projects: Projects): Route[] {
  return [
    {
      method: 'GET',
      path: /^\/peertube\/player\.min\.js$/,
      async handle(exchange) {
        const script = createRequire(import.meta.url).resolve('@peertube/embed-api/build/player.min.js');
        await sendFile(exchange, script, { 'Content-Type': 'text/javascript' });
      },
    },
    {
      method: 'GET',
      path: /^\/videos\/embed\/(?<id>[\w-]+)$/,
      handle({ response, params }) {
        const { title, clip } = contentItem(projects.get(LOCAL_PROJECT).store, `peertube:${params.id}`);
        sendFramedPage(response, embedPage(String(title), typeof clip === 'string' ? clip : 'pulse'));
      },
    },
  ];
}
