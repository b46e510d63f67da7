import type { Caller } from '../access/viewer.ts';
import { Refusal } from '../errors.ts';
import { type Exchange, type JsonObject, type Route, sendJson } from '../http/exchange.ts';
import { sendFile } from '../http/sendFile.ts';
import { LOCAL_BUCKET_SUFFIX, type Project, type Projects } from '../project.ts';
import type { StoredObject } from './objects.ts';

const OBJECT = new RegExp(`^/v0/b/(?<project>[^/]+)${RegExp.escape(LOCAL_BUCKET_SUFFIX)}/o/(?<path>.+)$`);

/** The storage service as the client SDK speaks to it, and the signed addresses that uploads go to. */
export function storageRoutes(projects: Projects): Route[] {
  return [
    {
      method: 'PUT',
      path: /^\/upload\/(?<project>[^/]+)\/(?<grant>[^/]+)$/,
      async handle({ request, response, params }) {
        const { objects, faults } = projects.get(params.project ?? '');
        await faults.around('storage/upload', () => objects.receive(params.grant ?? '', request));
        response.writeHead(200).end();
      },
    },
    {
      method: 'GET',
      path: OBJECT,
      async handle(exchange) {
        const { project, object } = find(projects, exchange);
        const query = exchange.url.searchParams;
        const wantsBytes = query.get('alt') === 'media';
        // The metadata hold a new token, with which an address that expires soon would renew itself.
        const isOpen = wantsBytes && project.objects.opens(object, query.get('token'));
        if (!isOpen && !mayRead(callerOf(project, exchange), object)) throw denied();
        if (wantsBytes) await sendObject(exchange, object);
        else sendJson(exchange.response, 200, metadataOf(project, object));
      },
    },
    {
      method: 'DELETE',
      path: OBJECT,
      handle(exchange) {
        const { project, object } = find(projects, exchange);
        // Staff hide content through `adminPanel`, where a decision has a reason and can be taken back.
        if (callerOf(project, exchange)?.uid !== object.owner) throw denied();
        project.objects.remove(object.path);
        exchange.response.writeHead(204).end();
      },
    },
    {
      method: 'POST',
      path: /^\/v0\/b\/[^/]+\/o/,
      handle() {
        throw new Refusal('PERMISSION_DENIED', 'Uploads need an address that the server has granted.');
      },
    },
  ];
}

function mayRead(caller: Caller | null, object: StoredObject): boolean {
  return caller !== null && (caller.uid === object.owner || caller.staff || object.published);
}

function denied(): Refusal {
  return new Refusal('PERMISSION_DENIED', 'This object belongs to somebody else.');
}

function find(projects: Projects, { params }: Exchange): { project: Project; object: StoredObject } {
  const project = projects.get(params.project ?? '');
  const object = project.objects.get(params.path ?? '');
  if (!object) throw new Refusal('NOT_FOUND', 'There is no such object.');
  return { project, object };
}

/** The storage SDK names its own scheme before the same token. */
function callerOf(project: Project, { request }: Exchange): Caller | null {
  return project.accounts.callerOf(request.headers.authorization?.replace(/^Firebase /, 'Bearer '));
}

function sendObject(exchange: Exchange, { file, contentType, published }: StoredObject): Promise<void> {
  return sendFile(exchange, file, {
    'Content-Type': contentType,
    // What only some may see must not outlive their sign-in in the browser's cache.
    'Cache-Control': published ? 'private, max-age=3600' : 'no-store',
  });
}

function metadataOf({ objects }: Project, object: StoredObject): JsonObject {
  const created = new Date(object.createdAt).toISOString();
  return {
    bucket: objects.bucket,
    name: object.path,
    generation: String(object.createdAt),
    metageneration: '1',
    contentType: object.contentType,
    size: String(object.size),
    timeCreated: created,
    updated: created,
    downloadTokens: objects.downloadToken(object),
  };
}
