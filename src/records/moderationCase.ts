import type { Description, RecordOf } from './description.ts';

/** What staff have to judge or have judged, in `moderationQueue`. The content's author reads it too. */
export const MODERATION_CASE = {
  ownerId: { is: 'author', by: 'server' },
  title: { is: 'line', by: 'server' },
  /** "pending", "flagged", "rejected", "approved" or "closed". */
  status: { is: 'data', by: 'server' },
  /** `active` while the content is hidden because of many reports. */
  reportSuspension: { is: 'data', by: 'server' },
  reviewNote: { is: 'paragraphs', by: 'server' },
  /** "pending" or "resolved", once the author has appealed. */
  appealStatus: { is: 'data', by: 'server' },
  appealText: { is: 'paragraphs', by: 'server' },
  /** Those before it, as long as staff haven't decided on them. */
  earlierAppeals: { is: 'words', by: 'server' },
  appealReviewNote: { is: 'paragraphs', by: 'server' },
  appealedAt: { is: 'time', by: 'server' },
  updatedAt: { is: 'time', by: 'server' },

  contentPath: { is: 'data', by: 'server' },
  /** The review may not approve the content by itself. */
  waitsForStaff: { is: 'data', by: 'server' },
  openedAt: { is: 'time', by: 'server' },
  suspendedAt: { is: 'time', by: 'server' },
  /** Others saw the content until its author was expelled, and staff haven't judged it since. */
  withdrawnByBan: { is: 'data', by: 'server' },
  judgedAt: { is: 'time', by: 'server' },
} as const satisfies Description;

export type ModerationCase = RecordOf<typeof MODERATION_CASE>;

/** A new profile picture that awaits its review, in `profileMediaRequests`. */
export const PROFILE_MEDIA_REQUEST = {
  uid: { is: 'author', by: 'server' },
  /** "avatar" or "banner". */
  field: { is: 'data', by: 'server' },
  uri: { is: 'picture' },
  /** The address that everybody can load, once approved. */
  image: { is: 'picture', by: 'server' },
  moderation: { is: 'data', by: 'server' },
  /** The user has sent another picture since. */
  superseded: { is: 'data', by: 'server' },
  createdAt: { is: 'time', by: 'server' },
} as const satisfies Description;
