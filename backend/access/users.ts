import { idOf } from '../firestore/paths.ts';
import { ownEntryOfAnyForm } from './counters.ts';
import { type Edit, type Look, type Rule, touchesOnly } from './rule.ts';

/** Names, pictures, badges, level, consent and everything else in a profile come from the backend. */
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
];

/** The record `users/{uid}` and all that lies under it, and the support chat, carry their owner in the path. */
export const ownPath: Rule<Look> = ({ viewer, path }) => path.split('/')[1] === viewer.uid;

export const ownProfile: Rule<Edit> = (edit) => ownPath(edit) && touchesOnly(edit, OWN_FIELDS);

/** Following somebody is an entry in the other one's record. */
export const ownProfileOrFollow: Rule<Edit> = (edit) =>
  idOf(edit.path) === edit.viewer.uid
    ? ownProfile(edit)
    : touchesOnly(edit, ['followers']) && ownEntryOfAnyForm(edit, 'followers');
