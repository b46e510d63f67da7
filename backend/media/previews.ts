import { isSameSecret } from '../auth/secrets.ts';
import { secretFor } from '../auth/tokens.ts';
import type { Project } from '../project.ts';

const LIFE_MS = 10 * 60_000;

export interface Preview {
  readonly type: string;
  readonly url: string;
}

/**
 * An address for staff that loads for some minutes, whether or not the medium is published. One on another site stays
 * as it is. Undefined for what can't be loaded at all.
 */
export function previewOf(project: Project, address: string): Preview | undefined {
  const { objects, origin, id } = project;
  const expiresAt = Date.now() + LIFE_MS;
  const upload = objects.pathAt(address);
  if (upload !== undefined) {
    const object = objects.get(upload);
    return object && { type: object.contentType, url: objects.previewAddress(object, expiresAt) };
  }
  if (!/^https?:\/\//.test(address)) return undefined;
  const type = /\.(mp4|mov|webm)(\?|$)/i.test(address) ? 'video/mp4' : 'image/jpeg';
  const name = address.slice(address.lastIndexOf('/') + 1);
  if (address !== `${origin}/media/${name}`) return { type, url: address };
  return { type, url: `${origin}/media-preview/${id}/${name}?token=${tokenFor(project, name, expiresAt)}` };
}

/** Whether the token is a running one for this file of the backend's own. */
export function opensPreview(project: Project, name: string, token: string): boolean {
  const expiresAt = Number.parseInt(token, 10);
  return expiresAt > Date.now() && isSameSecret(token, tokenFor(project, name, expiresAt));
}

function tokenFor({ database }: Project, name: string, expiresAt: number): string {
  return `${expiresAt}-${secretFor(database, `preview ${name} ${expiresAt}`)}`;
}
