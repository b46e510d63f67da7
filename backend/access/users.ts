import { idOf } from '../firestore/paths.ts';
import { addsCaller } from './blocks.ts';
import { ownEntryOfAnyForm } from './counters.ts';
import { type Edit, type Look, type Rule, touchesOnly } from './rule.ts';

/** What users write in their own record. Username, pictures, level, consent and the rest come from the backend. */
const OWN_FIELDS = [
  'online',
  'lastSeen',

  'display_name',
  'displayName',
  'privateProfile',

  'onboardingInterestsCompleted',
  'onboardingInterestsSkipped',
  'onboardingStep',
  'interestsUpdatedAt',
  'preferences',
  'interests',

  'creatorNotifications',
  'following',

  'coins',
  'xp',
  'dailyProgress',
  'weeklyProgress',
  'claimedMissions',
  'lastMissionReset',
  'lastWeeklyReset',
  'unlockedFrames',
  'equippedFrame',
  'unlockedBadges',
  'equippedBadge',
  'equippedBadge2',
  'equippedBadge3',
  'openedLegendaryBoxes',
  'recentBoxOpenings',
];

/** The record `users/{uid}` and all that lies under it, and the support chat, carry their owner in the path. */
export const ownPath: Rule<Look> = ({ viewer, path }) => path.split('/')[1] === viewer.uid;

export const ownProfile: Rule<Edit> = (edit) => ownPath(edit) && touchesOnly(edit, OWN_FIELDS);

/** Users edit their own record. In another user's they only join or leave `followers`. */
export const ownProfileOrFollow: Rule<Edit> = (edit) =>
  idOf(edit.path) === edit.viewer.uid ? ownProfile(edit) : followsOrUnfollows(edit);

const followsOrUnfollows: Rule<Edit> = (edit) =>
  touchesOnly(edit, ['followers']) &&
  ownEntryOfAnyForm(edit, 'followers') &&
  !(addsCaller(edit, 'followers') && edit.viewer.isBlockedBy(idOf(edit.path)));
