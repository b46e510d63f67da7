import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Account } from '../../auth/accounts.ts';
import { replaceContent } from '../../content-api/content.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { type Fields, Reference, Timestamp } from '../../firestore/model.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { TestBackend } from '../../testing/testBackend.ts';
import { safetyAction } from '../safetyAction.ts';
import { appealTexts } from './appeal.ts';

let backend: TestBackend;

beforeAll(async () => {
  backend = await TestBackend.start();
});
afterAll(() => backend.stop());
afterEach(() => vi.useRealTimers());

beforeEach(() => {
  const approved = { moderation: { status: 'approved' }, userRef: new Reference('users/ana') };
  backend.project.store.clear();
  replaceContent(backend.project.store, { items: [{ id: 'youtube:a-b' }], providers: [], recommendations: {} });
  write('publicaciones/v', { ...approved, title: 'Gol', video: 'https://media/gol.mp4' });
  write('postComments/c', { ...approved, text: 'Sí' });
});

function write(path: string, fields: Fields): void {
  backend.project.store.commit([merge(path, fields)]);
}

function record(path: string): Fields | undefined {
  return backend.project.store.get(path)?.fields;
}

function act(uid: string, data: JsonObject, verified = true): unknown {
  const { project } = backend;
  return safetyAction.run({ project, caller: { uid, verified, staff: false }, account: {} as Account }, data);
}

function reportVideo(uid: string, reason = 'spam'): void {
  act(uid, { action: 'report', kind: 'video', id: 'v', reason, description: '' });
}

const people = Array.from({ length: 40 }, (_, index) => `person-${index}`);
/** All of one mailbox. */
const accountsOfEva = people.map((uid) => `eva+${uid}`);

beforeAll(async () => {
  for (const uid of ['bo', ...people, ...accountsOfEva]) {
    await backend.project.accounts.create({ uid, email: `${uid}@example.com`, verified: true });
  }
});

test('a report names whose content it is about, and a repeat only changes what it says', () => {
  const target = { action: 'report', kind: 'comment', id: 'c', collection: 'postComments' };
  act('bo', { ...target, reason: 'spam', description: 'Publicidad' });
  act('bo', { ...target, reason: 'hate', description: null });
  const reports = backend.project.store.find({ collection: 'reports' });
  expect(reports.map(({ fields }) => fields)).toEqual([
    expect.objectContaining({
      contentPath: 'postComments/c',
      reportedUserId: 'ana',
      reporterId: 'bo',
      reason: 'hate',
      description: '',
      status: 'pending',
    }),
  ]);
});

test.each([
  [{ kind: 'comment', id: 'c', parentId: 'v' }, 'publicaciones/v/comments/c'],
  [{ kind: 'youtube', id: 'youtube:a-b' }, 'youtube/a-b'],
  [{ kind: 'profile', id: 'ana' }, 'users/ana'],
  [{ kind: 'video', id: 'v' }, 'publicaciones/v'],
  [{ kind: 'video', id: 'old' }, 'videos/old'],
])('%j is about %s', (target, contentPath) => {
  for (const path of ['publicaciones/v/comments/c', 'users/ana', 'videos/old']) write(path, {});
  act('bo', { action: 'report', ...target, reason: 'other' });
  expect(backend.project.store.find({ collection: 'reports' })[0]?.fields).toMatchObject({ contentPath });
});

test.each([
  { kind: 'post', id: 'gone' },
  { kind: 'video', id: 'gone' },
  { kind: 'video', id: 'v', collection: 'videos' },
  { kind: 'comment', id: 'gone', parentId: 'v' },
  { kind: 'youtube', id: 'youtube:invented' },
])('%j is refused: there is nothing to report', (target) => {
  expect(() => act('bo', { action: 'report', ...target, reason: 'spam' })).toThrow(/any more/);
});

test.each([
  { kind: 'video', id: '../users/ana', reason: 'spam' },
  { kind: 'video', id: 'v', collection: 'users', reason: 'spam' },
  { kind: 'youtube', id: 'youtube:a/b', reason: 'spam' },
  { kind: 'video', id: 'v', reason: 'boring' },
  { kind: 'video', id: 'v', reason: 'spam', description: `a${'\u0301'.repeat(31)}` },
])('%j is refused', (data) => {
  expect(() => act('bo', { action: 'report', ...data })).toThrow(/not valid/);
});

test('an account without a verified address reports nothing', () => {
  const data = { action: 'report', kind: 'video', id: 'v', reason: 'spam' };
  expect(() => act('bo', data, false)).toThrow('email-not-verified');
});

test('twenty people with one reason suspend a video until staff decide', () => {
  for (const uid of people.slice(0, 18)) reportVideo(uid);
  reportVideo('person-0');
  reportVideo('person-18', 'violence');
  for (const uid of accountsOfEva) reportVideo(uid);
  expect(record('publicaciones/v')).toMatchObject({ moderation: { status: 'approved' } });

  reportVideo('person-19');
  expect(record('publicaciones/v')).toMatchObject({ moderation: { status: 'hidden' } });
  const suspended = { ownerId: 'ana', title: 'Gol', status: 'pending', reportSuspension: { active: true } };
  expect(record('moderationQueue/publicaciones_v')).toMatchObject(suspended);

  // Staff let it back in: it takes as many new reports as before.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });
  backend.project.review.decide('publicaciones/v', 'approved');
  for (const uid of people.slice(20, 39)) reportVideo(uid);
  expect(record('publicaciones/v')).toMatchObject({ moderation: { status: 'approved' } });
  reportVideo('person-39');
  expect(record('publicaciones/v')).toMatchObject({ moderation: { status: 'hidden' } });
});

test('whoever reports again after staff have judged the first report is heard again', () => {
  const filed = () => record('reports/publicaciones_v_bo');
  reportVideo('bo');
  const first = filed()?.createdAt;
  reportVideo('bo', 'hate');
  expect(filed()).toMatchObject({ reason: 'hate', createdAt: first });

  write('reports/publicaciones_v_bo', { status: 'dismissed', reviewNote: 'No' });
  write('publicaciones/v', { title: 'Peor' });
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });
  for (const uid of people.slice(0, 19)) reportVideo(uid, 'violence');
  expect(record('publicaciones/v')).toMatchObject({ moderation: { status: 'approved' } });
  reportVideo('bo', 'violence');
  expect(filed()).toMatchObject({ status: 'pending', reason: 'violence', reportedText: 'Peor', reviewNote: 'No' });
  expect(filed()?.createdAt).not.toEqual(first);
  expect(record('publicaciones/v')).toMatchObject({ moderation: { status: 'hidden' } });

  // Judged through the video's case.
  vi.setSystemTime(Date.now() + 60_000);
  write('moderationQueue/publicaciones_v', { status: 'approved', judgedAt: Timestamp.now() });
  vi.setSystemTime(Date.now() + 60_000);
  const second = filed()?.createdAt;
  reportVideo('bo', 'violence');
  expect(filed()?.createdAt).not.toEqual(second);
});

test.each([
  ['joined of them', 'Mi viaje\nTres días', 'Mi viaje\nTres días'],
  ['something else', 'Mi viaje', 'Mi viaje\n\nTres días'],
])('a report quotes title and description once, with a text that is %s', (_, text, quoted) => {
  write('posts/p', { text, title: 'Mi viaje', description: 'Tres días' });
  act('bo', { action: 'report', kind: 'post', id: 'p', reason: 'spam' });
  expect(record('reports/posts_p_bo')).toMatchObject({ reportedText: quoted });
});

test('staff read the newest five appeals since their last decision', () => {
  write('moderationQueue/case', { ownerId: 'ana', status: 'rejected' });
  const sendAll = (...texts: string[]) => {
    for (const text of texts) act('ana', { action: 'appeal', caseId: 'case', text });
    return appealTexts(record('moderationQueue/case') ?? {});
  };
  expect(sendAll('Es mío', 'Tengo permiso', 'Tengo permiso')).toEqual(['Es mío', 'Tengo permiso']);
  expect(sendAll('tercera', 'cuarta', 'quinta', 'sexta')).toEqual([
    'Tengo permiso',
    'tercera',
    'cuarta',
    'quinta',
    'sexta',
  ]);
  write('moderationQueue/case', { appealStatus: 'resolved' });
  expect(sendAll('De nuevo')).toEqual(['De nuevo']);
});

test('an appeal reaches the own case only, while it restricts something', () => {
  write('moderationQueue/case', { ownerId: 'ana', status: 'rejected' });
  const appeal = { action: 'appeal', caseId: 'case', text: ' Es mío ' };
  act('ana', appeal);
  expect(record('moderationQueue/case')).toMatchObject({
    status: 'rejected',
    appealStatus: 'pending',
    appealText: ' Es mío ',
  });
  expect(() => act('bo', appeal)).toThrow('no case of yours');
  expect(() => act('ana', { ...appeal, text: ' No.  ' })).toThrow(/not valid/);
  expect(() => act('ana', { ...appeal, caseId: 'a/b' })).toThrow(/not valid/);
  for (const status of ['pending', 'approved', 'closed']) {
    write('moderationQueue/case', { status });
    expect(() => act('ana', appeal)).toThrow('hidden or rejected');
  }
});
