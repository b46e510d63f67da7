import type { Description, FieldsOf } from './description.ts';
import { firstUid } from './uids.ts';

/** How content names its author. The app writes `userRef` or `userId`, and the name only into stories and comments. */
export const AUTHOR = {
  userRef: {
    is: 'author',
    older: [
      'userId',
      'userUid',
      'ownerId',
      'ownerRef',
      'authorId',
      'creatorId',
      'senderId',
      'senderRef',
      'uid',
      'user',
    ],
  },
  username: {
    is: 'byline',
    older: ['userName', 'display_name', 'displayName', 'creatorName', 'authorName', 'senderUsername'],
  },
  avatar: { is: 'byline', older: ['userAvatar', 'senderAvatar', 'photo_url'] },
  senderVerified: { is: 'byline' },
  /** The author's whole record, or parts of it. */
  author: { is: 'byline', older: ['creator', 'userData', 'authorData'] },
} as const satisfies Description;

/** The fields that can name a record's author. The first one that does counts. */
export const OWNER_FIELDS = ['userRef', ...AUTHOR.userRef.older] as const;

/** The uid of a record's author, or "" when it names none. */
export function ownerOf(record: FieldsOf<typeof AUTHOR>): string {
  return firstUid(...OWNER_FIELDS.map((name) => record[name]));
}
