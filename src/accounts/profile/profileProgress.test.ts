// @vitest-environment happy-dom

import { disableNetwork, enableNetwork } from 'firebase/firestore';
import { afterEach, expect, test, vi } from 'vitest';
import { LEGAL_VERSION } from '@/records/legal';
import { backend, db, enter, put } from '@/testing/localBackend';
import { eventually } from '../../../backend/testing/eventually';
import { confirmLegalAcceptance, observeProfileProgress, type ProfileProgress } from './profileProgress';

/**
 * The stored fields and, in `IN`, what `profileProgress` makes of them; the skipped interests come
 * out as done.
 */
const through = { profileCompleted: true, onboardingInterestsSkipped: true, termsAcceptedVersion: LEGAL_VERSION };
const IN: ProfileProgress = { exists: true, complete: true, interests: true, legalVersion: LEGAL_VERSION };

/**
 * Belongs to the latest `follow`. A test that follows several people has to stop each one before
 * the next, as `afterEach` reaches only the last.
 */
let stop = () => {};

/** What an observer tells, in order. */
function follow(uid: string): (ProfileProgress | 'timeout')[] {
  const told: (ProfileProgress | 'timeout')[] = [];
  stop = observeProfileProgress(
    uid,
    (progress) => told.push(progress),
    () => told.push('timeout'),
  );
  return told;
}

// Puts back the clock and the network even after a failed test, since the following ones depend on
// both.
afterEach(async () => {
  stop();
  vi.useRealTimers();
  await enableNetwork(db);
});

test('somebody new is known to be new by the backend’s answer; terms accepted meanwhile count at once', async () => {
  await enter('ana');
  const told = follow('ana');
  const isNew = { exists: false, complete: false, interests: false, legalVersion: null };
  await eventually(() => expect(told).toEqual([isNew]));
  // Beto isn't the one signed in, so this has no effect; just the next call adds an entry.
  confirmLegalAcceptance('beto', LEGAL_VERSION);
  confirmLegalAcceptance('ana', LEGAL_VERSION);
  // Needs no waiting, because a confirmation calls its listeners synchronously.
  expect(told.slice(1)).toEqual([{ ...isNew, legalVersion: LEGAL_VERSION }]);

  // The record may still lack what the backend has confirmed.
  put({ 'users/ana': { profileCompleted: 'true' } });
  await eventually(() => expect(told.at(-1)).toEqual({ ...isNew, exists: true, legalVersion: LEGAL_VERSION }));
});

test('who was through before gets in without the backend, anybody else waits for it', async () => {
  put({ 'users/beto': through, 'users/cleo': { ...through, profileCompleted: false } });
  // A first round with the network on, so that the device has something to remember of both.
  for (const uid of ['beto', 'cleo']) {
    await enter(uid);
    const told = follow(uid);
    await eventually(() => expect(told).toHaveLength(1));
    stop();
  }
  await disableNetwork(db);
  await enter('beto');
  const beto = follow('beto');
  await eventually(() => expect(beto).toEqual([IN]));
  stop();

  await enter('cleo');
  // Fakes just the timeouts, and only after the sign-in, so that the latter runs on real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const cleo = follow('cleo');
  // One millisecond short of `PROGRESS_TIMEOUT`, an incomplete profile has been told nothing from
  // memory.
  await vi.advanceTimersByTimeAsync(14_999);
  expect(cleo).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(cleo).toEqual(['timeout']);
  vi.useRealTimers();
  await enableNetwork(db);
  // A timeout doesn't end the observation: the backend's later answer is still told.
  await eventually(() => expect(cleo.at(-1)).toMatchObject({ exists: true, complete: false }));
});

test('who was let in from memory is sent on once the record is really gone', async () => {
  put({ 'users/dora': through });
  await enter('dora');
  const told = follow('dora');
  await eventually(() => expect(told).toEqual([IN]));
  // Since "exists" has been told, the missing record is confirmed with the server before it is
  // passed on.
  backend.project.store.commit([{ kind: 'delete', path: 'users/dora' }]);
  await eventually(() => expect(told.at(-1)).toMatchObject({ exists: false, complete: false }));
});
