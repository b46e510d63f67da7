import { ownerOf } from '../../src/records/author.ts';
import { isRecordId } from '../../src/records/recordId.ts';
import { uidOf } from '../../src/records/uids.ts';
import { idOf } from '../firestore/paths.ts';
import type { FieldName } from '../serverRecords.ts';
import { isCounted } from './counters.ts';
import { isPlainName, isSignedBy, namesAuthor } from './people.ts';
import type { Edit, Look, Rule } from './rule.ts';

export const owner: Rule<Look> = ({ viewer, fields }) => ownerOf(fields) === viewer.uid;

const inOwnName: Rule<Edit> = ({ viewer, after }) => isSignedBy(viewer.uid, after);

export const newOwnRecord: Rule<Edit> = (edit) => isRecordId(idOf(edit.path)) && inOwnName(edit);

export const ownerKeepingIt: Rule<Edit> = (edit) => owner(edit) && !edit.changed.some(namesAuthor);

/** A moderation case is open to the author of the content and to staff. */
export const accusedOrStaff: Rule<Look> = ({ viewer, fields }) => viewer.staff || fields.ownerId === viewer.uid;

/** A mark (a like, save or hide) has the id `{marked record}_{uid}`, so a user has at most one of each kind. */
export const ownMark: Rule<Look> = ({ viewer, path }) => idOf(path).endsWith(`_${viewer.uid}`);

export const setMark: Rule<Edit> = (edit) => ownMark(edit) && inOwnName(edit);

export const postLike = markWithCounter('posts', 'likes');
export const postSave = markWithCounter('posts', 'saved');
export const commentLike = markWithCounter('postComments', 'likes');
export const replyLike = markWithCounter('commentReplies', 'likes');

function markWithCounter(marked: string, counter: FieldName): Rule<Edit> {
  return (edit) => {
    const stays = edit.batch.after(edit.path) !== undefined;
    return (stays ? setMark(edit) : ownMark(edit)) && isCounted(edit, marked, counter);
  };
}

/** `follows/{a}_{b}`: a follows b. */
export const eitherFollow: Rule<Look> = (look) => follower(look) || idOf(look.path).endsWith(`_${look.viewer.uid}`);

export const follower: Rule<Look> = ({ viewer, path }) => idOf(path).startsWith(`${viewer.uid}_`);

export const ownFollow: Rule<Edit> = ({ viewer, path, after }) => {
  const { followerId, followerRef, followingId, followingRef } = after;
  return (
    isRecordId(followingId) &&
    idOf(path) === `${viewer.uid}_${followingId}` &&
    followerId === viewer.uid &&
    isPlainName(followerRef ?? followerId, viewer.uid) &&
    isPlainName(followingRef ?? followingId, followingId)
  );
};

export const newFollow: Rule<Edit> = (edit) =>
  ownFollow(edit) && !edit.viewer.isBlockedBy(uidOf(edit.after.followingId));
