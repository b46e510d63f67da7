import type { FieldName as SharedName } from '../src/records/kinds.ts';
import type { NotificationSettings } from '../src/records/notificationSettings.ts';

/**
 * The field names of the records that only the backend reads and writes, by collection. Those that the app knows too
 * are described in `src/records/`.
 */
interface ServerRecords {
  groups: 'name' | 'description' | 'privacy' | 'topic' | 'ownerId' | 'memberCount' | 'postCount' | 'createdAt';
  /** `{group}_{uid}`. `standing` is "owner", "member" or "requester". */
  groupMembers: 'groupId' | 'uid' | 'standing' | 'createdAt';
  groupPosts: 'groupId' | 'authorId' | 'text' | 'createdAt';
  /** Campaigns. */
  promotions:
    | ('ownerId' | 'author' | 'privacy' | 'kind' | 'title' | 'description' | 'url' | 'domain')
    | ('dailyBudgetCents' | 'days' | 'endsAt' | 'createdAt' | 'moderation');

  reports:
    | ('kind' | 'contentId' | 'contentPath' | 'reportedUserId' | 'reportedText')
    | ('reporterId' | 'reason' | 'description' | 'status' | 'createdAt')
    /** The reporter went on to block the reported person. */
    | 'abusiveBlock';
  /** What staff have done: see `admin/decision.ts`. */
  serverDecisions: 'what' | 'subject' | 'target' | 'note' | 'op' | 'staffId' | 'staffEmail' | 'createdAt';
  /** `profile` holds what the ban has taken out of the user's record. */
  serverBans: 'bannedAt' | 'profile';
  serverFormerStaff: 'revokedAt';
  /** The version of the content that a reviewer was last shown, `users/{uid}/casePreviews/{case}`. */
  casePreviews: 'version';
  /** Trials of the rewarded test ad, `users/{uid}/testRewards` and `testRewardSessions`. */
  testRewards: 'total' | 'day' | 'ofDay' | 'status';
  /** Which pushes the user wants, `users/{uid}/private/notifications`. */
  private: keyof NotificationSettings;

  serverContentItems: 'position' | 'item';
  serverContentRecommendations: 'sections' | 'queue';
  serverContentProviders: 'providers';
  serverContentExclusions: 'excludedAt';
  serverChannelReviews: 'official' | 'evidence' | 'note' | 'reviewedAt';
  /** What the sports function answers: the demo's matches, or those that a test puts there. */
  serverSports: 'demo' | 'matches';

  /** Beside what the app reads of the messages to support, `chatsupport/{uid}/messages`. */
  messages: 'viaAccountHelp';
  /** The time of the last message that was dealt with. */
  serverMessages: 'until' | 'caseNumber';
  serverHelpChallenges: 'email' | 'codeHash' | 'createdAt' | 'tries';
  serverHelpSessions: 'uid' | 'epoch' | 'expiresAt';
  serverReferrals: 'code' | 'friends' | 'inviter' | 'counted';
  /** What was asked, and the answer that a repeated request gets again, `users/{uid}/requestReceipts/{request}`. */
  requestReceipts: 'request' | 'answer';
}

/** Every field name of every record. */
export type FieldName = SharedName | ServerRecords[keyof ServerRecords];
