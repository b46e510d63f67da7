import { isCounted } from './counters.ts';
import { isOwnerField, isSignedBy, ownerOf, uidOf } from './people.ts';
import { type Edit, idOf, type Look, type Rule } from './rule.ts';

/** Records that belong to one person, who is named in a field: playlists, review cases. */
export const owner: Rule<Look> = ({ viewer, fields }) => ownerOf(fields) === viewer.uid;

export const ownerOrStaff: Rule<Look> = (look) => look.viewer.staff || owner(look);

export const inOwnName: Rule<Edit> = ({ viewer, after }) => isSignedBy(viewer.uid, after);

export const ownerKeepingIt: Rule<Edit> = (edit) => owner(edit) && !edit.changed.some(isOwnerField);

/** Marks are called `{marked record}_{uid}`, so everybody has at most one of a kind. */
export const ownMark: Rule<Look> = ({ viewer, path, fields }) =>
  idOf(path).endsWith(`_${viewer.uid}`) && ['', viewer.uid].includes(ownerOf(fields));

export const postLike = markWithCounter('posts', 'likes');
export const postSave = markWithCounter('posts', 'saved');
export const commentLike = markWithCounter('postComments', 'likes');
export const replyLike = markWithCounter('commentReplies', 'likes');

function markWithCounter(marked: string, counter: string): Rule<Edit> {
  return (edit) => ownMark(edit) && isCounted(edit, marked, counter);
}

/** `follows/{a}_{b}`: a follows b. */
export const eitherFollow: Rule<Look> = ({ viewer, path }) =>
  idOf(path).startsWith(`${viewer.uid}_`) || idOf(path).endsWith(`_${viewer.uid}`);

export const ownFollow: Rule<Edit> = ({ viewer, path, after }) => {
  const { followerId, followerRef, followingId, followingRef } = after;
  return (
    followerId === viewer.uid &&
    idOf(path) === `${followerId}_${followingId}` &&
    followingId !== viewer.uid &&
    uidOf(followerRef ?? followerId) === viewer.uid &&
    uidOf(followingRef ?? followingId) === followingId
  );
};

export const follower: Rule<Edit> = ({ viewer, path }) => idOf(path).startsWith(`${viewer.uid}_`);
