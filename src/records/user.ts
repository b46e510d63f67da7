import type { Description, FieldsOf, RecordOf } from './description.ts';

/** A user's public record, `users/{uid}`. Every signed-in user can read it, and its owner writes what isn't the server's. */
export const USER = {
  display_name: { is: 'line', also: ['displayName'], older: ['name'] },
  /** Without the "@". */
  username: { is: 'line', by: 'server' },
  usernameChangeCount: { is: 'data', by: 'server' },
  biografia: { is: 'paragraphs', by: 'server', also: ['bio'] },
  country: { is: 'line', by: 'server' },
  /** What the person publishes, as some older records say it. */
  category: { is: 'line', by: 'server' },
  profileTypes: { is: 'data', by: 'server' },
  photo_url: {
    is: 'picture',
    by: 'server',
    also: ['photoURL', 'photoUrl', 'avatar', 'profileImage', 'profile_image'],
  },
  banner_url: { is: 'picture', by: 'server', also: ['banner'] },
  verified: { is: 'data', by: 'server', also: ['isVerified'] },
  /** The end of the badge that invitations earn. */
  referralVerificationUntil: { is: 'time', by: 'server' },
  email: { is: 'line', by: 'server' },

  /** Any of these is true once the profile was created. */
  isProfileComplete: { is: 'data', by: 'server', also: ['profileSetupCompleted', 'profileCompleted'] },
  termsAcceptedVersion: { is: 'data', by: 'server' },
  onboardingInterestsCompleted: { is: 'data' },
  onboardingInterestsSkipped: { is: 'data' },
  onboardingStep: { is: 'data' },
  interestsUpdatedAt: { is: 'time' },
  /** The chosen `categories` and `topics`. */
  preferences: { is: 'data' },
  /** How many videos of each category the user has watched. Some older records list categories here. */
  interests: { is: 'data' },

  privateProfile: { is: 'data' },
  online: { is: 'data', older: ['isOnline', 'active', 'isActive'] },
  lastSeen: { is: 'time', older: ['last_seen', 'lastActive', 'last_active', 'lastSeenAt', 'lastActiveAt'] },

  /** The uids of people. Older records hold references, maps and paths. */
  following: { is: 'data' },
  followers: { is: 'people' },
  followersCount: { is: 'counter', by: 'server' },
  /** The creators whose new videos the user wants to hear of. */
  creatorNotifications: { is: 'data' },
  views: { is: 'counter', by: 'server' },
  likes: { is: 'counter', by: 'server' },

  coins: { is: 'data' },
  xp: { is: 'data' },
  level: { is: 'data', by: 'server' },
  dailyStreak: { is: 'data', by: 'server' },
  dailyProgress: { is: 'data' },
  weeklyProgress: { is: 'data' },
  claimedMissions: { is: 'data' },
  lastMissionReset: { is: 'data' },
  lastWeeklyReset: { is: 'data' },
  unlockedFrames: { is: 'data' },
  equippedFrame: { is: 'data' },
  unlockedBadges: { is: 'data' },
  equippedBadge: { is: 'data' },
  equippedBadge2: { is: 'data' },
  equippedBadge3: { is: 'data' },
  openedLegendaryBoxes: { is: 'data' },
  recentBoxOpenings: { is: 'data' },

  /** "suspended", "banned" or "deleted" take the person out of the list of creators. */
  status: { is: 'data', by: 'server' },
  disabled: { is: 'data', by: 'server' },
  deleted: { is: 'data', by: 'server' },
  /** These only show links: the server decides who is staff. */
  role: { is: 'data', by: 'server' },
  isModerator: { is: 'data', by: 'server', also: ['moderator'] },
  permissions: { is: 'data', by: 'server' },
  /** Whom the user has blocked, as some older records say it. The safety lists hold it now. */
  blockedUsers: { is: 'data', by: 'server' },
  website: { is: 'line', by: 'server' },

  createdAt: { is: 'time', by: 'server', also: ['created_time'] },
} as const satisfies Description;

export type UserFields = FieldsOf<typeof USER>;
export type UserRecord = RecordOf<typeof USER>;

/** What only its owner reads of a user, `users/{uid}/private/profile`. */
export const PERSONAL = {
  gender: { is: 'line', by: 'server' },
  birthDate: { is: 'line', by: 'server' },
} as const satisfies Description;

/** A video saved through a card's menu, `users/{uid}/savedVideos/{video}`. */
export const SAVED_VIDEO = {
  videoId: { is: 'data' },
  videoRef: { is: 'data' },
  userRef: { is: 'author' },
  createdAt: { is: 'time' },
} as const satisfies Description;

/** What a user doesn't want to see: `users/{uid}/safetyPreferences/main` and `videoPreferences/main`. */
export const SAFETY_LISTS = {
  blockedUsers: { is: 'data', by: 'server' },
  hiddenYouTubeVideos: { is: 'data', by: 'server' },
  hiddenYouTubeChannels: { is: 'data', by: 'server' },
  hiddenVeskVideos: { is: 'data' },
} as const satisfies Description;

/** `follows/{follower}_{followed}`. The uids also stand in both users' lists. */
export const FOLLOW = {
  followerId: { is: 'author' },
  followerRef: { is: 'author' },
  followingId: { is: 'data' },
  followingRef: { is: 'data' },
  createdAt: { is: 'time' },
} as const satisfies Description;
