import { recordId, text } from '../../fields.ts';
import type { JsonObject } from '../../http.ts';

/** The app may say "youtube:dQw4w9WgXcQ", while lists and reports keep the bare id. */
export function youtubeId(data: JsonObject): string {
  return recordId({ id: text(data, 'id', { max: 200 }).replace(/^youtube:/, '') }, 'id');
}
