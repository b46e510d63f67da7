import type { JsonObject } from '../../http/exchange.ts';
import { recordId, text } from '../../http/fields.ts';

/** The app may say "youtube:dQw4w9WgXcQ", while lists and reports keep the bare id. */
export function youtubeId(data: JsonObject, name = 'id'): string {
  return recordId({ [name]: text(data, name, { max: 200 }).replace(/^youtube:/, '') }, name);
}
