import { replaceContent } from '../content-api/content.ts';
import { Refusal } from '../errors.ts';
import type { Fields } from '../firestore/model.ts';
import { isObject, type JsonObject } from '../http/exchange.ts';
import type { Project } from '../project.ts';
import { fromPlain } from './plainJson.ts';

export function giveContent(
  { store }: Project,
  { items = [], providers = [], recommendations = {} }: JsonObject,
): void {
  if (!isObject(recommendations)) throw new Refusal('INVALID_ARGUMENT', '"recommendations" has to be an object.');
  replaceContent(store, {
    items: objectsIn(items),
    providers: objectsIn(providers),
    recommendations: Object.fromEntries(
      Object.entries(recommendations).map(([id, next]) => [id, fromPlain(isObject(next) ? next : {})]),
    ),
  });
}

function objectsIn(list: unknown): Fields[] {
  if (Array.isArray(list) && list.every(isObject)) return list.map(fromPlain);
  throw new Refusal('INVALID_ARGUMENT', '"items" and "providers" have to be lists of objects.');
}
