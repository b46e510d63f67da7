/*
 * Derives from a user record how far somebody has come with their profile, and follows it while
 * they are signed in. An observer draws on the device's memory, the SDK's cache and the backend's
 * answer. Memory and cache can only let in a person who is complete and has accepted the current
 * terms; the answer counts whatever it says. Accepted versions are shared between observers, so a
 * confirmation shows at once and a record that lags behind doesn't undo it.
 */
import { onSnapshot } from 'firebase/firestore';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { LEGAL_VERSION } from '@/records/legal';
import type { UserFields } from '@/records/user';
import { withDeadline } from '@/services/data/deadline';
import { recordAt } from '@/services/data/records';
import { isMissingOnServer } from '@/services/data/watch';
import { auth } from '@/shell/backend/firebase';
import { readLegalReceipt, readProfileProgress, rememberLegalReceipt, rememberProfileProgress } from './progressMemory';

export interface ProfileProgress {
  exists: boolean;
  complete: boolean;
  interests: boolean;
  legalVersion: string | null;
}

export const PROGRESS_TIMEOUT = 15_000;

/**
 * One of the three flags is enough, but it must be `true` itself; the text 'true' doesn't count.
 */
export function hasCompletedProfile(record: UserFields | undefined): boolean {
  return (
    record?.isProfileComplete === true || record?.profileSetupCompleted === true || record?.profileCompleted === true
  );
}

/** A skipped interests step counts as done. */
export function hasCompletedInterests(record: UserFields | undefined): boolean {
  return record?.onboardingInterestsCompleted === true || record?.onboardingInterestsSkipped === true;
}

/**
 * No record gives `exists: false` and nothing done. A version that isn't text reads as not
 * accepted.
 */
export function profileProgress(record: UserFields | undefined): ProfileProgress {
  return {
    exists: record !== undefined,
    complete: hasCompletedProfile(record),
    interests: hasCompletedInterests(record),
    legalVersion: typeof record?.termsAcceptedVersion === 'string' ? record.termsAcceptedVersion : null,
  };
}

export function withProfileDeadline<T>(operation: Promise<T>, ms = PROGRESS_TIMEOUT): Promise<T> {
  return withDeadline(operation, ms, 'profile-timeout');
}

/** Versions known to be accepted in this run. Only ever holds the current one; outlives a sign-out. */
const acceptedVersions = new Map<string, string>();
/**
 * Keyed by uid; an entry goes when its last listener does.
 */
const acceptanceListeners = new Map<string, Set<(version: string) => void>>();

/**
 * Tells no listeners, unlike `confirmLegalAcceptance`: the observer that calls it goes on to emit
 * by itself.
 */
function noteAcceptance(uid: string): void {
  acceptedVersions.set(uid, LEGAL_VERSION);
}

/**
 * An acceptance from this run wins over the record: with null in the record and the current
 * version noted, the result has the current one.
 */
function withAcceptance(uid: string, progress: ProfileProgress): ProfileProgress {
  return { ...progress, legalVersion: acceptedVersions.get(uid) ?? progress.legalVersion };
}

/** To be called once the backend has confirmed the acceptance. */
export function confirmLegalAcceptance(uid: string, version: string): void {
  // Drops a confirmation that arrives after somebody else has signed in.
  if (auth.currentUser?.uid !== uid) return;
  acceptedVersions.set(uid, version);
  rememberLegalReceipt(uid, version);
  for (const listener of acceptanceListeners.get(uid) ?? []) listener(version);
}

function onAcceptance(uid: string, listener: (version: string) => void): () => void {
  const listeners = acceptanceListeners.get(uid) ?? new Set();
  acceptanceListeners.set(uid, listeners.add(listener));
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) acceptanceListeners.delete(uid);
  };
}

/**
 * Follows how far a signed-in person has come with their profile. A returning person is let in
 * from the device's memory at once; everybody else waits for the backend's answer.
 */
export function observeProfileProgress(
  uid: string,
  onProgress: (progress: ProfileProgress) => void,
  onTimeout: () => void,
): () => void {
  let stopped = false;
  let localReadsDone = false;
  // Once set, memory and cache no longer have a say.
  let answered = false;
  let timedOut = false;
  // What was told last. While it is null a timeout can still be reported, and a missing record
  // needs no recheck.
  let emitted: ProfileProgress | null = null;
  let stored: ProfileProgress | null = null;
  let fromCache: ProfileProgress | null = null;

  // Asks for the uid as well, because an observer may still be running when the account changes.
  const isCurrent = () => !stopped && auth.currentUser?.uid === uid;

  const emit = (progress: ProfileProgress) => {
    if (!isCurrent()) return;
    emitted = progress;
    // `timer` is declared further down, which works because nothing emits before that line has
    // run.
    clearTimeout(timer);
    onProgress(progress);
  };

  const restoreEarly = () => {
    // Waits for the local reads even if the cache is quicker: the receipt among them may supply
    // the version that the cached record lacks.
    if (!isCurrent() || !localReadsDone || answered || emitted) return;
    // Either copy will do, the device's own first. A complete profile with an older version is
    // passed over and waits for the backend.
    const known = [stored, fromCache]
      .filter((progress) => progress !== null)
      .map((progress) => withAcceptance(uid, progress))
      .find((progress) => progress.complete && progress.legalVersion === LEGAL_VERSION);
    if (known) emit(known);
  };

  const giveUp = () => {
    timedOut = true;
    // If the local reads are still running, this only leaves `timedOut` behind. They call it again
    // when they finish, after their own chance to let the person in.
    if (isCurrent() && localReadsDone && !emitted) onTimeout();
  };

  const timer = setTimeout(giveUp, PROGRESS_TIMEOUT);

  const stopAcceptance = onAcceptance(uid, (version) => {
    if (!isCurrent()) return;
    // Nothing has been told yet, so there is no progress to amend; but the new version may be just
    // what a remembered profile was missing.
    if (!emitted) {
      restoreEarly();
      return;
    }
    const progress = { ...emitted, legalVersion: version };
    // Stored before it is told, so that the next start finds the acceptance too.
    rememberProfileProgress(uid, progress);
    emit(progress);
  });

  void Promise.all([readProfileProgress(uid), readLegalReceipt(uid)]).then(([progress, receipt]) => {
    localReadsDone = true;
    if (!isCurrent()) return;
    stored = progress;
    // A receipt for an older version is worth nothing now, and after an answer the receipt is no
    // longer needed.
    if (!answered && receipt === LEGAL_VERSION) noteAcceptance(uid);
    restoreEarly();
    if (timedOut) giveUp();
  });

  const takeAnswer = (progress: ProfileProgress) => {
    if (!isCurrent()) return;
    answered = true;
    // Noted before `withAcceptance` runs, so that the current version from the record also covers
    // later snapshots without it.
    if (progress.legalVersion === LEGAL_VERSION) {
      noteAcceptance(uid);
      rememberLegalReceipt(uid, LEGAL_VERSION);
    }
    const accepted = withAcceptance(uid, progress);
    rememberProfileProgress(uid, accepted);
    emit(accepted);
  };

  const stopListening = onSnapshot(
    recordAt(COLLECTIONS.users, uid),
    { includeMetadataChanges: true },
    (snapshot) => {
      if (!isCurrent()) return;
      const progress = profileProgress(snapshot.data());
      const { fromCache: isCached, hasPendingWrites } = snapshot.metadata;
      // Only a snapshot that is neither cached nor ahead of the backend counts as an answer.
      if (isCached || hasPendingWrites) {
        // Unconfirmed writes may still be refused, and an incomplete cached record may be out of
        // date, so neither is acted on.
        if (hasPendingWrites || !progress.complete) return;
        fromCache = progress;
        restoreEarly();
        return;
      }
      // "Missing" is believed at once as long as nobody has been told that the record exists.
      if (progress.exists || !emitted?.exists) {
        takeAnswer(progress);
        return;
      }
      // The SDK also reports "missing" when a write is confirmed before the first read. Ask the server before redirecting.
      isMissingOnServer(snapshot.ref).then(
        (isMissing) => isMissing && takeAnswer(progress),
        (error: unknown) => logFailure('PROFILE RECHECK', error),
      );
    },
    () => {
      // A listener that fails after something was told changes nothing. Before that, there is no
      // point in waiting out the timer.
      if (emitted) return;
      clearTimeout(timer);
      giveUp();
    },
  );

  // `stopped` also silences reads and rechecks that are still under way and can't be cancelled.
  return () => {
    stopped = true;
    stopListening();
    stopAcceptance();
    clearTimeout(timer);
  };
}
