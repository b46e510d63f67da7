import { onAuthStateChanged, type User } from 'firebase/auth';
import { observeProfileProgress, withProfileDeadline } from '@/accounts/profile/profileProgress';
import { dropFinishedSteps } from '@/accounts/stepDrafts';
import { keepTokenVerified } from '@/accounts/verifiedToken';
import { appActivity, onAppActivity } from '@/platform/device/appLifecycle';
import { logFailure } from '@/platform/errorCode';
import { setPageUser } from '@/platform/window/pageUser';
import { LEGAL_VERSION } from '@/records/legal';
import { auth } from '@/shell/backend/firebase';
import { Store } from '@/state/Store';

/** The state of the account and its profile. The gate, the overlay, presence and the players read it. */
export interface RootSession {
  /** The latest change of the sign-in state has been processed. */
  authResolved: boolean;
  uid: string | null;
  verified: boolean;
  /** The profile check has answered, or none is needed. */
  profileChecked: boolean;
  /** The profile check timed out before its first answer. */
  profileCheckFailed: boolean;
  profileExists: boolean;
  profileComplete: boolean;
  interestsDone: boolean;
  legalAccepted: boolean;
}

const RELOAD_TIMEOUT = 10_000;

const NO_PROFILE = {
  profileCheckFailed: false,
  profileExists: false,
  profileComplete: false,
  interestsDone: false,
  legalAccepted: false,
};

export const rootSession = new Store<RootSession>({
  authResolved: false,
  uid: null,
  verified: false,
  profileChecked: false,
  ...NO_PROFILE,
});

let lastUid: string | null = null;
let profileLoadedFor: string | null = null;
let stopProfileCheck: () => void = () => undefined;
/** Count the changes of the sign-in state and the returns to the foreground, so that outdated reloads are ignored. */
let answers = 0;
let returns = 0;

/** Follows the account and its profile for as long as the app runs. */
export function startRootSession(): () => void {
  const stopAuth = onAuthStateChanged(auth, (user) => {
    void takeAnswer(user);
    setPageUser(user?.uid);
  });
  const stopTokenRefresh = keepTokenVerified();
  let previous = appActivity();
  const stopActivity = onAppActivity((activity) => {
    if (activity === 'active' && previous !== 'active') void recheckAccount();
    previous = activity;
  });
  return () => {
    answers += 1;
    returns += 1;
    stopAuth();
    stopTokenRefresh();
    stopActivity();
    stopProfileCheck();
  };
}

async function takeAnswer(user: User | null): Promise<void> {
  answers += 1;
  const answer = answers;
  if (!user) {
    signedOut();
    return;
  }
  console.info('ROOT AUTH CHANGE:', user.uid);
  if (user.uid !== lastUid) {
    lastUid = user.uid;
    profileLoadedFor = null;
    stopProfileCheck();
    rootSession.update({ ...NO_PROFILE, authResolved: false, profileChecked: false });
  }
  if (!user.emailVerified) {
    await withProfileDeadline(user.reload(), RELOAD_TIMEOUT).catch((error: unknown) => {
      logFailure('ROOT AUTH RELOAD', error);
    });
  }
  if (answer !== answers) return;
  if (!auth.currentUser) signedOut();
  else if (auth.currentUser.uid === user.uid) settle(auth.currentUser);
}

/** Reloads the account on a return to the foreground: the user may have verified the address in the mail app. */
async function recheckAccount(): Promise<void> {
  const user = auth.currentUser;
  if (!user) return;
  returns += 1;
  const noted = returns;
  try {
    await withProfileDeadline(user.reload(), RELOAD_TIMEOUT);
  } catch (error) {
    logFailure('ROOT FOREGROUND RELOAD', error);
    return;
  }
  if (noted === returns && auth.currentUser?.uid === user.uid) settle(auth.currentUser);
}

function signedOut(): void {
  console.info('ROOT AUTH: NO USER');
  lastUid = null;
  profileLoadedFor = null;
  stopProfileCheck();
  rootSession.update({ ...NO_PROFILE, uid: null, verified: false, profileChecked: true, authResolved: true });
}

function settle({ uid, emailVerified }: User): void {
  console.info('ROOT AUTH USER:', { uid, verified: emailVerified });
  if (emailVerified) {
    checkProfile(uid);
    return;
  }
  profileLoadedFor = null;
  stopProfileCheck();
  rootSession.update({ ...NO_PROFILE, uid, verified: false, profileChecked: true, authResolved: true });
}

/** A check after the first one keeps the previous answer in force until the new one comes. */
function checkProfile(uid: string): void {
  stopProfileCheck();
  const isFirst = profileLoadedFor !== uid;
  rootSession.update({
    uid,
    verified: true,
    authResolved: true,
    profileCheckFailed: false,
    ...(isFirst ? { profileChecked: false } : {}),
  });
  stopProfileCheck = observeProfileProgress(
    uid,
    (progress) => {
      profileLoadedFor = uid;
      dropFinishedSteps(progress);
      rootSession.update({
        profileExists: progress.exists,
        profileComplete: progress.complete,
        interestsDone: progress.interests,
        legalAccepted: progress.legalVersion === LEGAL_VERSION,
        profileCheckFailed: false,
        profileChecked: true,
      });
    },
    () => {
      if (profileLoadedFor !== uid) rootSession.update({ profileCheckFailed: true });
    },
  );
}

/** Asks for the profile once more: after a failed check, and when the network is back. */
export function recheckProfile(): void {
  const user = auth.currentUser;
  if (user?.emailVerified && user.uid === rootSession.get().uid) checkProfile(user.uid);
}
