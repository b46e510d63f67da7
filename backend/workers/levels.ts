import { numberOf } from '../../src/records/fields.ts';
import { missionDaysBetween } from '../../src/records/missionKeys.ts';
import { merge } from '../firestore/commonWrites.ts';
import type { Fields } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import type { Quiet } from './quiet.ts';

const XP_PER_LEVEL = 150;

/** Keeps `level` and `dailyStreak` of the user records, which the app only reads, in step with what the app writes. */
export function keepLevels(store: DocumentStore, quiet: Quiet): () => void {
  return store.onCommit(({ changes }) => {
    if (quiet.isOn) return;
    for (const { path, before, after } of changes) {
      if (!before || !after || collectionOf(path) !== 'users') continue;
      const earned = { ...raisedLevel(before.fields, after.fields), ...movedStreak(before.fields, after.fields) };
      if (Object.keys(earned).length > 0) store.commit([merge(path, earned)]);
    }
  });
}

function raisedLevel(before: Fields, after: Fields): Fields {
  if (after.xp === before.xp) return {};
  const level = 1 + Math.floor(numberOf(after.xp) / XP_PER_LEVEL);
  return level > numberOf(after.level, 1) ? { level } : {};
}

function movedStreak(before: Fields, { lastMissionReset: day, dailyStreak }: Fields): Fields {
  if (typeof day !== 'string' || day === before.lastMissionReset) return {};
  const days = missionDaysBetween(before.lastMissionReset, day);
  // A device whose clock is behind must not cost the streak.
  if (days < 0) return {};
  return { dailyStreak: days === 1 ? Math.max(1, numberOf(dailyStreak)) + 1 : 1 };
}
