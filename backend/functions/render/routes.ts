import { join } from 'node:path';
import { Refusal } from '../../errors.ts';
import type { Route } from '../../http/exchange.ts';
import { sendFile } from '../../http/sendFile.ts';
import type { Project, Projects } from '../../project.ts';
import { COVER_FILE, VIDEO_FILE } from './renderEdit.ts';

const TYPES = new Map([
  [VIDEO_FILE, 'video/mp4'],
  [COVER_FILE, 'image/jpeg'],
]);

export function renderAddresses(project: Project, id: string): { video: string; thumbnail: string } {
  const folder = `${project.origin}/renders/${project.id}/${id}`;
  return { video: `${folder}/${VIDEO_FILE}`, thumbnail: `${folder}/${COVER_FILE}` };
}

/** Serves rendered videos and their covers to whoever has the address: players send no token. */
export function renderRoutes(projects: Projects): Route[] {
  return [
    {
      method: 'GET',
      path: /^\/renders\/(?<project>[^/]+)\/(?<id>[^/]+)\/(?<name>[^/]+)$/,
      handle(exchange) {
        const { project = '', id = '', name = '' } = exchange.params;
        const folder = projects.get(project).renders.folderOf(id);
        const type = TYPES.get(name);
        if (!folder || !type) throw new Refusal('NOT_FOUND', 'There is no such render.');
        return sendFile(exchange, join(folder, name), { 'Content-Type': type, 'Cache-Control': 'no-store' });
      },
    },
  ];
}
