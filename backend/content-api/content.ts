import { Refusal } from '../errors.ts';
import type { Reader, Value, ValueMap, Write } from '../firestore/model.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { isMap } from '../firestore/values.ts';
import { allCurated, curated } from './curation.ts';

/** What the content API serves: it asks no provider itself. */
export interface Content {
  readonly items: readonly ValueMap[];
  /** How the providers are doing, as every page of the feed tells. */
  readonly providers: Value[];
  /** What to watch next, by the id of an item. */
  readonly recommendations: Readonly<Record<string, ValueMap>>;
}

interface FeedRequest {
  readonly category: string;
  /** "all", or the name of a provider. */
  readonly source: string;
  readonly search: string;
  readonly cursor: number;
  readonly limit: number;
}

const ITEMS = 'serverContentItems';
const RECOMMENDATIONS = 'serverContentRecommendations';
const PROVIDERS = 'serverContentProviders/all';

/** Takes the place of everything that was served before. */
export function replaceContent(store: DocumentStore, { items, providers, recommendations }: Content): void {
  const earlier = [ITEMS, RECOMMENDATIONS].flatMap((collection) => store.find({ collection }));
  store.commit([
    ...earlier.map(({ path }): Write => ({ kind: 'delete', path })),
    ...items.map((item, position) => set(`${ITEMS}/${encodeURIComponent(String(item.id))}`, { position, item })),
    ...Object.entries(recommendations).map(([id, next]) => set(`${RECOMMENDATIONS}/${encodeURIComponent(id)}`, next)),
    set(PROVIDERS, { providers }),
  ]);
}

function set(path: string, fields: ValueMap): Write {
  return { kind: 'set', path, fields };
}

export function feedPage(store: DocumentStore, { category, source, search, cursor, limit }: FeedRequest): ValueMap {
  const words = search.toLowerCase().split(/\s+/);
  const found = store.find(
    {
      collection: ITEMS,
      where: { field: ['position'], op: '>=', value: cursor },
      orderBy: [{ field: ['position'], direction: 'asc' }],
      limit: limit + 1,
    },
    ({ fields: { item } }) =>
      isMap(item) &&
      isIn(category, item) &&
      (source === 'all' || item.source === source) &&
      words.every((word) => textOf(item).includes(word)) &&
      curated(store, item) !== undefined,
  );
  const next = found[limit]?.fields.position;
  return {
    items: found.slice(0, limit).map(({ fields }) => curated(store, fields.item) ?? null),
    providers: store.get(PROVIDERS)?.fields.providers ?? [],
    nextCursor: next === undefined ? null : String(next),
    hasMore: next !== undefined,
  };
}

/** Refuses an id that the API doesn't serve. */
export function contentItem(reader: Reader, id: string): ValueMap {
  const item = curated(reader, reader.get(`${ITEMS}/${encodeURIComponent(id)}`)?.fields.item);
  if (!item) throw new Refusal('NOT_FOUND', 'This content is not available any more.');
  return item;
}

export function recommendationsFor(store: DocumentStore, id: string): ValueMap {
  const next = store.get(`${RECOMMENDATIONS}/${encodeURIComponent(id)}`)?.fields ?? {};
  const sections = Array.isArray(next.sections) ? next.sections.filter(isMap) : [];
  return {
    ...next,
    sections: sections.map((section) => ({ ...section, items: allCurated(store, section.items) })),
    queue: allCurated(store, next.queue),
  };
}

/** One item of a channel, as it is stored: the API knows channels only through their items. */
export function itemOfChannel(store: DocumentStore, channelId: string): ValueMap | undefined {
  const [found] = store.find({
    collection: ITEMS,
    where: { field: ['item', 'creator', 'id'], op: '==', value: channelId },
    limit: 1,
  });
  const item = found?.fields.item;
  return isMap(item) ? item : undefined;
}

/** Three of the app's categories cut across those that items name. */
function isIn(category: string, item: ValueMap): boolean {
  if (category === 'all' || category === 'trending') return true;
  if (category === 'live') return item.isLive === true;
  return category === 'clips' ? item.kind === 'clip' : item.category === category;
}

function textOf({ title, description, creatorName, category, kind, contentType }: ValueMap): string {
  return [title, description, creatorName, category, kind, contentType].join(' ').toLowerCase();
}
