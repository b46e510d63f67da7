import { numberOf } from '../../src/records/fields.ts';
import { missionDayKey, missionDaysBetween } from '../../src/records/missionKeys.ts';
import { merge } from '../firestore/commonWrites.ts';
import { type Fields, Timestamp } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { sameValue } from '../firestore/values.ts';
import type { Quiet } from './quiet.ts';

const XP_PER_LEVEL = 150;

/** Between the visits of somebody who comes every day, if at different hours. */
const LONGEST_ABSENCE_MS = 36 * 60 * 60_000;

/** Keeps `level` and `dailyStreak` of the user records, which the app only reads, in step with what the app writes. */
export function keepLevels(store: DocumentStore, quiet: Quiet): () => void {
  return store.onCommit(({ time, changes }) => {
    if (quiet.isOn) return;
    for (const { path, before, after } of changes) {
      if (!before || !after || collectionOf(path) !== 'users') continue;
      const earned = { ...raisedLevel(before.fields, after.fields), ...movedStreak(before.fields, after.fields, time) };
      if (Object.keys(earned).length > 0) store.commit([merge(path, earned)]);
    }
  });
}

function raisedLevel(before: Fields, after: Fields): Fields {
  if (after.xp === before.xp) return {};
  const level = 1 + Math.floor(numberOf(after.xp) / XP_PER_LEVEL);
  return level > numberOf(after.level, 1) ? { level } : {};
}

/**
 * Each new mission day adds one step, unless the user has left out a day at home. The dates can't tell: in Mexico, evenings
 * at 17:30 and 18:30 in turns lie on every other UTC date. So a single date between two visits counts too: the streak may
 * then be one day ahead, instead of growing only every other evening.
 */
function movedStreak(before: Fields, after: Fields, now: Timestamp): Fields {
  const { lastMissionReset: day, dailyStreak } = after;
  if (typeof day === 'string' && day !== before.lastMissionReset) {
    const days = missionDaysBetween(before.lastMissionReset, day);
    // A device whose clock is behind must not cost the streak.
    if (days < 0) return {};
    const goesOn = days > 0 && dailyStreak !== 0 && !hasLeftOutADay(before, day, now);
    const step = days === 2 ? 2 : 1;
    return { dailyStreak: goesOn ? numberOf(dailyStreak, 1) + step : 1 };
  }
  // Whoever opens the app gets a new `lastSeen`, mostly before the new day: then the old one is only known here.
  const isSeen = !sameValue(before.lastSeen ?? null, after.lastSeen ?? null);
  const today = missionDayKey(new Date(now.toMillis()));
  return isSeen && dailyStreak && hasLeftOutADay(before, today, now) ? { dailyStreak: 0 } : {};
}

/** Without a UTC date between them, even visits 47 hours apart may lie on two days in a row at home. */
function hasLeftOutADay({ lastMissionReset, lastSeen }: Fields, day: string, now: Timestamp): boolean {
  const days = missionDaysBetween(lastMissionReset, day);
  // Older records may not tell when the user was there.
  if (!(lastSeen instanceof Timestamp)) return days > 2;
  return days > 1 && now.toMillis() - lastSeen.toMillis() > LONGEST_ABSENCE_MS;
}
