import type { Project } from '../project.ts';

const LIFE_MS = 10 * 60_000;

export interface Preview {
  readonly type: string;
  readonly url: string;
}

/**
 * An address for staff. An upload's loads for some minutes, whether or not it is published; any other web address stays
 * as it is. Undefined for what can't be loaded at all.
 */
export function previewOf({ objects }: Project, address: string): Preview | undefined {
  const upload = objects.pathAt(address);
  if (upload !== undefined) {
    const object = objects.get(upload);
    return object && { type: object.contentType, url: objects.previewAddress(object, Date.now() + LIFE_MS) };
  }
  if (!/^https?:\/\//.test(address)) return undefined;
  return { type: /\.(mp4|mov|webm)(\?|$)/i.test(address) ? 'video/mp4' : 'image/jpeg', url: address };
}
