/*
 * Takes a draft through the whole save: the local check, the account's state, the setup and
 * username checks, the uploads and finally the profile itself. The cheap checks come first, and
 * the profile comes last, so a failed upload leaves it unsaved. Null means success; errors from
 * the setup check onwards are turned into a `ProfileProblem` by `saveFailure`.
 */
import { errorCode, logFailure } from '@/platform/errorCode';
import { unlessDone } from '@/services/data/unlessDone';
import { auth } from '@/shell/backend/firebase';
import { uploadProfilePicture } from '../profile/profilePicture';
import { withProfileDeadline } from '../profile/profileProgress';
import {
  checkProfileSetupAllowed,
  isProfileComplete,
  isUsernameFree,
  saveInitialProfile,
} from '../profile/profileSetup';
import {
  type ProfileDraft,
  type ProfileProblem,
  problemOf,
  SIGNED_OUT,
  saveFailure,
  UNVERIFIED,
  usernameTaken,
} from './profileProblem';
import { normalizedUsername } from './username';

const RELOAD_TIMEOUT = 10_000;

/** Creates the profile, or tells what is in the way. The start-up gate sees the new profile and moves the person on. */
export async function saveProfile(draft: ProfileDraft): Promise<ProfileProblem | null> {
  const incomplete = problemOf(draft);
  if (incomplete) return incomplete;
  const username = normalizedUsername(draft.username);
  // Has to come before `emailVerified` is read, or a verification made elsewhere would go
  // unnoticed.
  await reloadAccount();
  const user = auth.currentUser;
  if (!user) return SIGNED_OUT;
  if (!user.emailVerified) return UNVERIFIED;
  try {
    await checkProfileSetupAllowed(user.uid);
    // Spares the uploads when the name is gone already. It can still be taken during them; the
    // save then fails with 'username-taken' and ends in the same message.
    if (!(await isUsernameFree(user.uid, username))) return usernameTaken(username);
    console.info('CREATE PROFILE 1: Uploading avatar...');
    await uploadProfilePicture(draft.photo, 'avatar');
    // The photo is required by `problemOf`, the banner is optional.
    if (draft.banner) {
      console.info('CREATE PROFILE 2: Uploading banner...');
      await uploadProfilePicture(draft.banner, 'banner');
    }
    console.info('CREATE PROFILE 3: Saving profile...');
    const name = draft.name.trim();
    const saving = saveInitialProfile(user.uid, {
      username,
      display_name: name,
      displayName: name,
      biografia: draft.bio.trim(),
      profileTypes: draft.types,
    });
    // An error from `saving` doesn't settle the matter: if the answer got lost but the profile is
    // complete, the save has succeeded.
    await unlessDone(saving, () => isProfileComplete(user.uid));
    console.info('CREATE PROFILE 4: Profile saved');
    console.info('CREATE PROFILE 5: Waiting for RootLayout routing...');
    return null;
  } catch (error) {
    console.warn('========== SAVE PROFILE ERROR ==========');
    console.warn('CODE:', errorCode(error));
    console.warn('MESSAGE:', error instanceof Error ? error.message : '');
    return saveFailure(error, username);
  }
}

/** The address may have been verified in another window since the sign-in. */
async function reloadAccount(): Promise<void> {
  if (!auth.currentUser) return;
  // A failed reload is logged and no more; the account as last known then decides.
  await withProfileDeadline(auth.currentUser.reload(), RELOAD_TIMEOUT).catch((error: unknown) => {
    logFailure('CREATE PROFILE AUTH RELOAD', error);
  });
}
