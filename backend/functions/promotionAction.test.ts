import { randomUUID } from 'node:crypto';
import { afterAll, beforeEach, expect, test } from 'vitest';
import type { Account } from '../auth/accounts.ts';
import { merge, setAll } from '../firestore/commonWrites.ts';
import type { JsonObject } from '../http/exchange.ts';
import { TestBackend } from '../testing/testBackend.ts';
import { promotionAction } from './promotionAction.ts';
import { settledUser } from './userRecord.ts';

const DRAFT = {
  title: 'Mi disco',
  description: '',
  url: 'https://disco.example/a',
  privacy: 'public',
  kind: 'website',
  dailyBudgetCents: 500,
  days: 2,
};

const backend = await TestBackend.start();
const { store } = backend.project;
const FIRST = { ...DRAFT, id: null, requestId: 'first' };
let id: string;

function act(uid: string, action: string, fields: JsonObject = {}) {
  const context = { project: backend.project, caller: { uid, verified: true, staff: false }, account: {} as Account };
  return promotionAction.run(context, { id, requestId: randomUUID(), ...fields, action }) as {
    id: string;
    items: object[];
  };
}

beforeEach(() => {
  store.clear();
  store.commit(setAll({ 'users/ana': settledUser('ana', 'Ana'), 'users/bo': {} }));
  id = act('ana', 'create', FIRST).id;
});
afterAll(() => backend.stop());

test('a repeated request creates once, and others see the campaign run', () => {
  expect(act('ana', 'create', FIRST)).toEqual({ id });
  expect(act('bo', 'list').items).toMatchObject([
    { id, author: 'Ana', domain: 'disco.example', campaign: { state: 'running' } },
  ]);
});

test('whoever has many campaigns leaves room for those of others', () => {
  for (let count = 0; count < 60; count += 1) act('ana', 'create', { ...DRAFT, days: 7 });
  store.commit(setAll({ 'users/cleo': settledUser('cleo', 'Cleo') }));
  for (const title of ['Uno', 'Dos']) act('cleo', 'create', { ...DRAFT, title });
  const authors = act('bo', 'list').items.map((item) => (item as { author: string }).author);
  expect(authors.slice(0, 5)).toEqual(['Ana', 'Cleo', 'Ana', 'Cleo', 'Ana']);
  expect(authors).toHaveLength(50);
});

test('a link is kept as it was read, so that every program opens the same site', () => {
  act('ana', 'create', { ...DRAFT, url: 'https://disco.example\\@evil.example', requestId: 'odd' });
  expect(act('ana', 'list', { mine: true }).items).toContainEqual(
    expect.objectContaining({ domain: 'disco.example', url: 'https://disco.example/@evil.example' }),
  );
});

test.each([
  { title: ' a ' },
  { title: '\u200b\u3164\u2800' },
  { url: 'http://disco.example' },
  { url: 'https://localhost' },
  { url: 'https://ana:secret@disco.example' },
  { kind: 'shop' },
  { dailyBudgetCents: 1 },
  { days: 8 },
  { days: 1.5 },
])('a campaign with %j is refused', (wrong) => {
  expect(() => act('ana', 'create', { ...DRAFT, ...wrong })).toThrow('not valid');
});

test.each([
  ['bo', 'create', 'terms-not-accepted'],
  ['bo', 'visibility', 'Only its owner'],
  ['bo', 'delete', 'Only its owner'],
  ['ana', 'report', 'yours'],
])('%s may not %s', (uid, action, refusal) => expect(() => act(uid, action, DRAFT)).toThrow(refusal));

test.each([
  ['private', () => act('ana', 'visibility', { privacy: 'private' })],
  ['over', () => store.commit([merge(`promotions/${id}`, { endsAt: 1 })])],
  ['of a blocked user', () => store.commit([merge('users/bo/safetyPreferences/main', { blockedUsers: ['ana'] })])],
])('a campaign that is %s is listed for its owner only', (_, change) => {
  change();
  expect([act('bo', 'list').items.length, act('ana', 'list', { mine: true }).items.length]).toEqual([0, 1]);
});

test('a repeated report counts once', () => {
  for (const reason of ['Engaña', 'Engaña mucho']) act('bo', 'report', { reason });
  expect(store.find({ collection: 'reports' })).toMatchObject([
    { fields: { reason: 'other', description: 'Engaña mucho', reportedUserId: 'ana' } },
  ]);
});
