import type { Caller } from '../access.ts';
import { Refusal } from '../errors.ts';
import { type Exchange, type JsonObject, type Route, sendJson } from '../http.ts';
import { LOCAL_BUCKET_SUFFIX, type Project, type Projects } from '../project.ts';
import { sendObject } from './download.ts';
import { type FileObject, FileObjects } from './objects.ts';

const OBJECT = new RegExp(`^/v0/b/(?<project>[^/]+)${RegExp.escape(LOCAL_BUCKET_SUFFIX)}/o/(?<path>.+)$`);

/** The storage service as the client SDK speaks to it, and the signed addresses that uploads go to. */
export function storageRoutes(projects: Projects): Route[] {
  return [
    {
      method: 'PUT',
      path: /^\/upload\/(?<project>[^/]+)\/(?<grant>[^/]+)$/,
      async handle({ request, response, params }) {
        const project = projects.get(params.project ?? '');
        const objects = filesOf(project);
        await project.faults.around('storage/upload', () => objects.receive(params.grant ?? '', request));
        response.writeHead(200).end();
      },
    },
    {
      method: 'GET',
      path: OBJECT,
      async handle(exchange) {
        const { project, objects, object } = find(projects, exchange);
        const query = exchange.url.searchParams;
        if (!objects.opens(object, query.get('token')) && !mayRead(callerOf(project, exchange), object)) throw denied();
        if (query.get('alt') === 'media') await sendObject(exchange, object);
        else sendJson(exchange.response, 200, metadataOf(objects, object));
      },
    },
    {
      method: 'DELETE',
      path: OBJECT,
      handle(exchange) {
        const { project, objects, object } = find(projects, exchange);
        if (!mayManage(callerOf(project, exchange), object)) throw denied();
        objects.remove(object.path);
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

function mayManage(caller: Caller | null, object: FileObject): boolean {
  return caller !== null && (caller.uid === object.owner || caller.staff);
}

function mayRead(caller: Caller | null, object: FileObject): boolean {
  return mayManage(caller, object) || (caller !== null && object.published);
}

function denied(): Refusal {
  return new Refusal('PERMISSION_DENIED', 'This object belongs to somebody else.');
}

function find(
  projects: Projects,
  { params }: Exchange,
): { project: Project; objects: FileObjects; object: FileObject } {
  const project = projects.get(params.project ?? '');
  const objects = filesOf(project);
  const object = objects.get(params.path ?? '');
  if (!object) throw new Refusal('NOT_FOUND', 'There is no such object.');
  return { project, objects, object };
}

/** Transfers need more of the objects than the rest of the backend does. */
function filesOf({ objects }: Project): FileObjects {
  if (!(objects instanceof FileObjects)) throw new Error('This project keeps no files.');
  return objects;
}

/** The storage SDK names its own scheme before the same token. */
function callerOf(project: Project, { request }: Exchange): Caller | null {
  return project.accounts.callerOf(request.headers.authorization?.replace(/^Firebase /, 'Bearer '));
}

function metadataOf(objects: FileObjects, object: FileObject): JsonObject {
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
