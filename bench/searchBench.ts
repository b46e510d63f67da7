import type { Page } from '@playwright/test';
import { having } from '../backend/firestore/commonFilters.ts';
import { setAll } from '../backend/firestore/commonWrites.ts';
import { type Fields, type Filter, type Query, Timestamp } from '../backend/firestore/model.ts';
import type { DocumentStore } from '../backend/firestore/store.ts';
import type { FieldName } from '../backend/serverRecords.ts';
import { TestBackend } from '../backend/testing/testBackend.ts';
import { buildSearchKeywords } from '../src/records/searchText.ts';
import { inBrowser, likelyPagesLoaded, measure } from './browser.ts';
import { median, type Row, row } from './row.ts';

const RECORDS = 100_000;
const BATCH = 500;
const TURNS = 30;
const NAMES = ['ana', 'alex', 'bruno', 'carla', 'dario', 'eva', 'iker', 'lola', 'maya', 'nia', 'sol', 'teo', 'vera'];
const TOPICS = ['piano', 'castillo', 'carrera', 'gato', 'lluvia', 'planeta', 'vinilo'];

const pick = (words: string[], index: number) => words[index % words.length] ?? '';

export async function searchBench(): Promise<Row[]> {
  const backend = await TestBackend.start();
  const server = [...(await measureChannels(backend)), ...(await measureQueries(backend.project.store))];
  await backend.stop();
  const typing = await inBrowser(async ({ openSession }) => {
    const slowest = await measure(await openSession('typist'), slowestLetter, 3);
    return [row('the slowest letter, typed while searches run', slowest, 'ms', '<= 100')];
  });
  return [...server, ...typing];
}

/** Whole calls through the client SDK. */
async function measureChannels(backend: TestBackend): Promise<Row[]> {
  fill(backend.project.store, 'users', (index) => ({
    display_name: `${pick(NAMES, index)} ${pick(TOPICS, index)}`,
    username: `user${index}`,
    followersCount: (index * 7919) % 5000,
  }));
  const person = await backend.signIn('searcher');
  const rows: Row[] = [];
  for (const q of ['', 'a', 'ana pia', '@user4711', 'user']) {
    const taken = await medianTime(() => person.call('searchChannels', { q }));
    rows.push(row(`searchChannels "${q}", ${RECORDS} people`, taken, 'ms', '<= 20'));
  }
  return rows;
}

const VISIBLE: Filter[] = [
  { field: ['moderation', 'status'], op: '==', value: 'approved' },
  { field: ['visibility'], op: 'in', value: ['public', 'followers'] },
];
const ACTIVE = having({ status: 'active', deleted: false });

function query(collection: string, filters: Filter[], limit: number): Query {
  return { collection, where: { all: [...VISIBLE, ...filters] }, limit };
}

function newest(collection: string, filters: Filter[], limit: number): Query {
  return { ...query(collection, filters, limit), orderBy: [{ field: ['createdAt'], direction: 'desc' }] };
}

function beginsWith(name: FieldName, q: string): Filter[] {
  return [
    { field: [name], op: '>=', value: q },
    { field: [name], op: '<=', value: `${q}\uf8ff` },
  ];
}

const withKeyword = (value: string): Filter[] => [{ field: ['searchKeywords'], op: 'array-contains', value }];

const QUERIES: Record<string, Query> = {
  'videos by title': query('publicaciones', beginsWith('searchTitle', 'pia'), 20),
  'videos by category': query('publicaciones', beginsWith('searchCategory', 'mus'), 20),
  'videos by subcategory': query('publicaciones', beginsWith('searchSubcategory', 'gat'), 20),
  'videos by a common word': newest('publicaciones', withKeyword('piano'), 20),
  'videos by a rare word': newest('publicaciones', withKeyword('4711'), 20),
  'the scan of videos': newest('publicaciones', [], 100),
  'posts by text': query('posts', [ACTIVE, ...beginsWith('searchText', 'pia')], 20),
  'the scan of posts': newest('posts', [ACTIVE], 100),
};

/** The document store alone. */
async function measureQueries(store: DocumentStore): Promise<Row[]> {
  const shared = (index: number) => ({
    moderation: { status: 'approved' },
    visibility: 'public',
    createdAt: Timestamp.fromMillis(index),
  });
  const title = (index: number) => `${pick(TOPICS, index)} con ${pick(NAMES, index)} ${index}`;
  fill(store, 'publicaciones', (index) => ({
    ...shared(index),
    searchTitle: title(index),
    searchCategory: pick(['musica', 'gaming'], index),
    searchSubcategory: pick(TOPICS, index),
    searchKeywords: buildSearchKeywords([title(index)]),
  }));
  const active = { status: 'active', deleted: false };
  fill(store, 'posts', (index) => ({ ...shared(index), ...active, searchText: title(index) }));
  const rows: Row[] = [];
  for (const [name, asked] of Object.entries(QUERIES)) {
    rows.push(row(`${name}, ${RECORDS} records`, await medianTime(() => store.find(asked)), 'ms', '<= 20'));
  }
  return rows;
}

/** Types with pauses just long enough for a search to start before each next letter. */
async function slowestLetter(page: Page): Promise<number> {
  await page.goto('/search');
  const field = page.getByRole('textbox', { name: 'Buscar' });
  await field.waitFor();
  await page.getByTestId('boot-overlay').waitFor({ state: 'detached' });
  await likelyPagesLoaded(page);
  const times = await field.evaluateHandle((input) => {
    const taken: number[] = [];
    input.addEventListener('keydown', ({ timeStamp }) => {
      // A timer that is set in a frame runs once that frame has been drawn.
      requestAnimationFrame(() => setTimeout(() => taken.push(performance.now() - timeStamp)));
    });
    return taken;
  });
  await field.pressSequentially('lluvia en la', { delay: 500 });
  return Math.max(...(await times.jsonValue()));
}

function fill(store: DocumentStore, collection: string, fieldsOf: (index: number) => Fields): void {
  for (let from = 0; from < RECORDS; from += BATCH) {
    const indexes = Array.from({ length: BATCH }, (_, offset) => from + offset);
    store.commit(setAll(Object.fromEntries(indexes.map((index) => [`${collection}/r${index}`, fieldsOf(index)]))));
  }
}

async function medianTime(work: () => unknown): Promise<number> {
  const times: number[] = [];
  for (let turn = 0; turn < TURNS; turn++) {
    const start = performance.now();
    await work();
    times.push(performance.now() - start);
  }
  return median(times);
}
