import { LEGAL_VERSION } from '../../src/records/legal.ts';
import { type Fields, Timestamp } from '../firestore/model.ts';

export function hasCompletedProfile(user: Fields | undefined): boolean {
  return [user?.isProfileComplete, user?.profileSetupCompleted, user?.profileCompleted].includes(true);
}

/** The record of a user who has accepted the terms and finished profile creation and onboarding. */
export function settledUser(username: string, name: string): Fields {
  return {
    username,
    display_name: name,
    displayName: name,
    following: [],
    followers: [],
    isProfileComplete: true,
    profileSetupCompleted: true,
    profileCompleted: true,
    termsAcceptedVersion: LEGAL_VERSION,
    preferences: { categories: [], topics: [] },
    onboardingInterestsCompleted: true,
    onboardingInterestsSkipped: false,
    onboardingStep: 'completed',
    createdAt: Timestamp.now(),
  };
}
