import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { having } from '../backend/firestore/commonFilters.ts';
import {
  type Filter,
  type Order,
  type Query,
  Reference,
  Timestamp,
  type ValueMap,
  type Write,
} from '../backend/firestore/model.ts';
import { DocumentStore } from '../backend/firestore/store.ts';
import { median, type Row, row } from './row.ts';

const DOCUMENTS = 10_000;
const MANY_DOCUMENTS = 100_000;
const BATCH = 500;
const START = 1_767_225_600_000;

/** Measures the document store alone, in a file of its own: what the wire protocol adds is not in here. */
export async function storeBench(): Promise<Row[]> {
  const folder = mkdtempSync(join(tmpdir(), 'store-bench-'));
  try {
    const file = join(folder, 'data.sqlite');
    const database = new DatabaseSync(file);
    const store = new DocumentStore(database);
    fill(store, DOCUMENTS);
    const results = [...measureQueries(store), ...measureWrites(store)];
    database.close();
    return [...results, ...measureStart(file), measureLargeFeed()];
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

const newest: Order[] = [{ field: ['createdAt'], direction: 'desc' }];
const hasStatus = (value: string): Filter => ({ field: ['moderation', 'status'], op: '==', value });
const approved = hasStatus('approved');
const visible: Filter = { field: ['visibility'], op: 'in', value: ['public', 'followers'] };

const QUERIES: Record<string, (turn: number) => Omit<Query, 'collection'>> = {
  'newest approved and visible': () => ({ where: { all: [approved, visible] }, orderBy: newest, limit: 25 }),
  'newest rejected and visible': () => ({
    where: { all: [hasStatus('rejected'), visible] },
    orderBy: newest,
    limit: 25,
  }),
  'newest of one author': (turn) => ({ where: having({ authorId: `user${turn % 100}` }), orderBy: newest, limit: 25 }),
  'titles by prefix': (turn) => ({
    where: {
      all: [
        { field: ['title'], op: '>=', value: `video ${turn}` },
        { field: ['title'], op: '<', value: `video ${turn}\uf8ff` },
      ],
    },
    limit: 25,
  }),
  'with a tag, all of them': (turn) => ({
    where: { field: ['tags'], op: 'array-contains', value: `tag${turn % 50}` },
    orderBy: newest,
  }),
};

function measureQueries(store: DocumentStore): Row[] {
  const lists = Object.entries(QUERIES).map(([name, query]) => {
    const taken = timesOf(200, (turn) => store.find({ collection: 'posts', ...query(turn) }));
    return row(`query: ${name}`, median(taken), 'ms', '<= 10');
  });
  const counts = timesOf(50, () => store.count({ collection: 'posts', where: approved }));
  return [...lists, row('count of all approved', median(counts), 'ms', '<= 10')];
}

/** While the indexes of all queries above are kept up to date. */
function measureWrites(store: DocumentStore): Row[] {
  const writes = 5000;
  const cpu = process.cpuUsage();
  const start = performance.now();
  for (let turn = 0; turn < writes; turn += 1) {
    const path = `posts/p${turn % DOCUMENTS}`;
    const likes = { field: ['stats', 'likes'], kind: 'increment', by: 1 } as const;
    store.commit([turn % 2 === 0 ? { kind: 'set', path, fields: {}, mask: [], transforms: [likes] } : post(turn)]);
  }
  const seconds = (performance.now() - start) / 1000;
  const { user, system } = process.cpuUsage(cpu);
  return [
    row('writes', writes / seconds, '/s', '>= 500'),
    row('processor time of a write', (user + system) / 1000 / writes, 'ms', '< 1'),
  ];
}

function measureStart(file: string): Row[] {
  const start = performance.now();
  const database = new DatabaseSync(file);
  new DocumentStore(database);
  const taken = performance.now() - start;
  const memory = process.memoryUsage.rss() / 1024 / 1024;
  database.close();
  return [
    row(`start with ${DOCUMENTS} documents`, taken, 'ms', '<= 1000'),
    row('memory of this process', memory, 'MB', '<= 250'),
  ];
}

/** One page of the home feed, with many more videos than a page can show. */
function measureLargeFeed(): Row {
  const database = new DatabaseSync(':memory:');
  const store = new DocumentStore(database);
  fill(store, MANY_DOCUMENTS);
  const where = { all: [approved, visible] };
  const taken = timesOf(200, () => store.find({ collection: 'posts', where, orderBy: newest, limit: 25 }));
  database.close();
  return row(`a page of the feed, ${MANY_DOCUMENTS} videos`, median(taken), 'ms', '<= 20');
}

function fill(store: DocumentStore, documents: number): void {
  for (let from = 0; from < documents; from += BATCH) {
    store.commit(Array.from({ length: BATCH }, (_, index) => post(from + index)));
  }
}

function post(index: number): Write {
  const fields: ValueMap = {
    title: `video ${index}`,
    description: 'What a day it was at the sea, and what we found there. '.repeat(5),
    authorId: `user${index % 100}`,
    author: new Reference(`users/user${index % 100}`),
    visibility: ['public', 'followers', 'private'][index % 3] ?? null,
    moderation: { status: index % 200 === 0 ? 'rejected' : 'approved', checkedAt: Timestamp.fromMillis(START) },
    stats: { likes: index % 17, views: index, comments: 0 },
    tags: [`tag${index % 50}`, `tag${(index * 7) % 50}`],
    // Scattered, so that the order of writing is not the order of time.
    createdAt: Timestamp.fromMillis(START + ((index * 7919) % DOCUMENTS) * 60_000),
  };
  return { kind: 'set', path: `posts/p${index}`, fields };
}

function timesOf(turns: number, work: (turn: number) => void): number[] {
  return Array.from({ length: turns }, (_, turn) => {
    const start = performance.now();
    work(turn);
    return performance.now() - start;
  });
}
