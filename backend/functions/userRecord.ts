import type { Fields } from '../firestore/model.ts';

export function hasCompletedProfile(user: Fields | undefined): boolean {
  return [user?.isProfileComplete, user?.profileSetupCompleted, user?.profileCompleted].includes(true);
}
