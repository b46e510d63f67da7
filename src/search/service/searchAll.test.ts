import '@/testing/localBackend';
import { disableNetwork, enableNetwork } from 'firebase/firestore';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { buildSearchKeywords, normalizeSearchText } from '@/records/searchText';
import { apiClient, environment } from '@/services/external/contentApi';
import { safetyPreferences } from '@/services/safety/safetyStore';
import { backend, db, enter, put } from '@/testing/localBackend';
import { replaceContent } from '../../../backend/content-api/content';
import { type Fields, Reference, Timestamp } from '../../../backend/firestore/model';
import { searchAll } from './searchAll';
import { getSearchSuggestions } from './suggestions';

const APPROVED = {
  moderation: { status: 'approved' },
  visibility: 'public',
  userRef: new Reference('users/bo'),
  createdAt: Timestamp.fromMillis(0),
};

function video(id: string, text: string, fields: Fields = {}): void {
  const searched = { searchTitle: normalizeSearchText(text), searchKeywords: buildSearchKeywords([text]) };
  put({ [`publicaciones/${id}`]: { ...APPROVED, text, ...searched, ...fields } });
}

function post(id: string, text: string, fields: Fields = {}): void {
  const active = { status: 'active', deleted: false };
  put({ [`posts/${id}`]: { ...APPROVED, ...active, text, searchText: normalizeSearchText(text), ...fields } });
}

function outside(count: number, title: string): void {
  const items = Array.from({ length: count }, (_, index) => ({ id: `youtube:${index}`, source: 'youtube', title }));
  replaceContent(backend.project.store, { items, providers: [], recommendations: {} });
}

const found = async (query: string) => (await searchAll(query)).all.map(({ id }) => id);
const suggested = async (query: string) => (await getSearchSuggestions(query)).map(({ text }) => text);

beforeEach(async () => {
  backend.project.store.clear();
  backend.project.review.setMode('hold');
  put({
    'users/bo': { display_name: 'Bo Núñez', username: 'bobo' },
    'users/cleo': { username: 'cleo', followers: ['me'] },
  });
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  await enter('me');
});
afterEach(() => {
  vi.restoreAllMocks();
  environment.appleMusicEnabled = false;
  safetyPreferences.update({ blockedUsers: [] });
});

test('videos are found by title, category, subcategory, word and part of a word, in this order', async () => {
  video('a-part', 'Supercanciones');
  video('b-word', 'Mi canción');
  video('c-subcategory', 'Uno', { subcategory: 'Canciones', searchSubcategory: 'canciones' });
  video('d-category', 'Dos', { category: 'Cancionero', searchCategory: 'cancionero' });
  video('e-title', 'Canción de cuna');
  video('other', 'Piano', { description: { not: 'a text' } });
  const expected = ['e-title', 'd-category', 'c-subcategory', 'b-word', 'a-part'];
  expect(await found('CANCIÓN ')).toEqual(expected);
  expect(await found('cancion')).toEqual(expected);
  expect(await found('\u0301 ')).toEqual([]);
});

test('of many videos with a word the newest are found, whatever their ids', async () => {
  for (let index = 0; index < 20; index++) video(`--${index}`, 'Un piano');
  video('new', 'Mi piano', { createdAt: Timestamp.now() });
  expect((await found('piano'))[0]).toBe('new');
});

test('posts are found by their beginning, their texts and their author, each once', async () => {
  const cleo = { userRef: new Reference('users/cleo') };
  post('a-author', 'Hola');
  post('b-tag', 'Hola', { ...cleo, hashtags: ['#núñez'] });
  post('c-start', 'Núñez toca hoy', cleo);
  post('other', 'Hola', cleo);
  const { posts } = await searchAll('nunez');
  expect(posts.map(({ id, user }) => [id, user?.username])).toEqual([
    ['c-start', 'cleo'],
    ['b-tag', 'cleo'],
    ['a-author', 'bobo'],
  ]);
});

test('what is hidden, pending or for the followers of others is neither a hit nor a suggestion', async () => {
  for (const write of [video, post]) {
    write('hidden', 'Gato oculto', { videoHidden: true });
    write('pending', 'Gato pendiente', { moderation: { status: 'pending' } });
    write('theirs', 'Gato ajeno', { visibility: 'followers' });
    write('followed', 'Gato de Cleo', { visibility: 'followers', userRef: new Reference('users/cleo') });
  }
  expect(await found('gato')).toEqual(['followed', 'followed']);
  expect(await suggested('gato')).toEqual(['gato', 'Gato de Cleo']);
  safetyPreferences.update({ ready: true, blockedUsers: ['cleo'] });
  expect(await suggested('gato')).toEqual(['gato']);
});

test('suggestions begin with the query as typed, count alike texts once and end at eight', async () => {
  for (const [id, text] of ['Minecraft', 'minecraft', 'Míne'].entries()) video(`v${id}`, text);
  expect(await suggested(' MINE ')).toEqual(['MINE', 'Minecraft']);
  for (let id = 3; id < 15; id++) video(`v${id}`, `Mine ${id}`);
  expect(await suggested('mine')).toHaveLength(8);
});

test('own and outside videos alternate up to twenty, and own ones stay when the providers fail', async () => {
  video('a', 'Gato A');
  video('b', 'Gato B');
  outside(25, 'Gato');
  const ids = await found('gato');
  expect(ids.slice(0, 6)).toEqual(['a', 'youtube:0', 'b', 'youtube:1', 'youtube:2', 'youtube:3']);
  expect(ids).toHaveLength(20);
  backend.project.faults.order('content/feed', { status: 'UNAVAILABLE' });
  expect(await found('gato')).toEqual(['a', 'b']);
});

test('the catalogue is asked only when it is switched on, and its failure is a notice', async () => {
  video('a', 'Gato');
  post('p', 'Gato');
  const songs = { results: { songs: { data: [{ id: '7', attributes: { name: 'Gato' } }] } } };
  const request = vi
    .spyOn(apiClient, 'request')
    .mockImplementation(async (path) => (path.includes('/music/') ? songs : { items: [] }));
  expect(await searchAll('gato')).toMatchObject({ music: [], musicError: null });
  environment.appleMusicEnabled = true;
  expect(await found('gato')).toEqual(['a', '7', 'p']);
  request.mockRejectedValue(new Error('down'));
  expect(await searchAll('gato')).toMatchObject({
    all: [{ id: 'a' }, { id: 'p' }],
    musicError: expect.stringContaining('Apple Music'),
  });
});

test('without the database a search has failed, unless it found something elsewhere', async () => {
  outside(1, 'Gato');
  expect(await searchAll('perro')).toMatchObject({ all: [], failed: false });
  await disableNetwork(db);
  expect(await searchAll('perro')).toMatchObject({ all: [], failed: true });
  expect(await searchAll('gato')).toMatchObject({ all: [{ id: 'youtube:0' }], failed: false });
  await enableNetwork(db);
});
