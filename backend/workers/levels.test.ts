import { afterAll, beforeEach, expect, test } from 'vitest';
import { changeDocument } from '../control/documents.ts';
import { merge } from '../firestore/commonWrites.ts';
import type { Fields } from '../firestore/model.ts';
import { TestBackend } from '../testing/testBackend.ts';

const backend = await TestBackend.start();
const { project } = backend;
afterAll(() => backend.stop());
beforeEach(() => project.store.clear());

const write = (fields: Fields) => project.store.commit([merge('users/ana', fields)]);
const user = () => project.store.get('users/ana')?.fields;

test.each<[Fields, Fields, number | undefined]>([
  [{}, { xp: 149 }, undefined],
  [{}, { xp: 150 }, 2],
  [{ xp: 340, level: 3 }, { xp: 840 }, 6],
  [{ xp: 0, level: 40 }, { xp: 500 }, 40],
  [{ xp: 900, level: 7 }, { xp: 0 }, 7],
  [{ xp: 900, level: 2 }, { online: true }, 2],
  [{ level: 2 }, { xp: { much: true } }, 2],
])('%j changed by %j has the level %s', (before, change, level) => {
  write(before);
  write(change);
  expect(user()?.level).toBe(level);
});

test.each<[Fields, string, number]>([
  [{}, '2026-03-01', 1],
  [{ lastMissionReset: '2026-02-28' }, '2026-03-01', 2],
  [{ lastMissionReset: '2026-02-28', dailyStreak: 4 }, '2026-03-01', 5],
  [{ lastMissionReset: '2026-02-27', dailyStreak: 4 }, '2026-03-01', 1],
  [{ lastMissionReset: '2026-03-01', dailyStreak: 4 }, '2026-03-01', 4],
  [{ lastMissionReset: '2026-03-02', dailyStreak: 4 }, '2026-03-01', 4],
])('%j reset on %s has a streak of %d', (before, lastMissionReset, streak) => {
  write(before);
  write({ lastMissionReset });
  expect(user()?.dailyStreak).toBe(streak);
});

test('writes of the control API move neither', () => {
  write({ level: 1, dailyStreak: 4, lastMissionReset: '2026-02-28' });
  changeDocument(project, 'users/ana', { xp: 9000, lastMissionReset: '2026-03-01' });
  expect(user()).toMatchObject({ xp: 9000, level: 1, dailyStreak: 4 });
});
