import { Refusal } from '../errors.ts';
import type { Change, Commit, Reader, StoredDocument, Visible } from '../firestore/model.ts';
import { collectionOf, kindOf } from '../firestore/paths.ts';
import type { FieldName } from '../serverRecords.ts';
import {
  lastMessage,
  lastSupportMessage,
  newMessage,
  newSupportChat,
  newSupportMessage,
  ownSupportChat,
  participant,
} from './chats.ts';
import {
  commentReplyChange,
  newCommentReply,
  newPostComment,
  newStoryReply,
  newVideoComment,
  postCommentChange,
  readsComment,
  storyReplyChange,
  videoCommentChange,
} from './comments.ts';
import {
  isAuthor,
  isPending,
  newContent,
  newStory,
  postChange,
  readsContent,
  storyChange,
  videoChange,
} from './content.ts';
import { WRITTEN_FIELDS } from './fieldRoles.ts';
import { showsOwnMedia } from './media.ts';
import { markAsRead, newNotice, newOlderNotice, recipient } from './notices.ts';
import {
  accusedOrStaff,
  commentLike,
  eitherFollow,
  follower,
  newFollow,
  newOwnRecord,
  owner,
  ownerKeepingIt,
  ownFollow,
  ownMark,
  postLike,
  postSave,
  replyLike,
  setMark,
} from './own.ts';
import { Batch, type Edit, everybody, type Look, nobody, type Rule } from './rule.ts';
import { hasSoundTexts } from './texts.ts';
import { ownPath, ownProfile, ownProfileOrFollow } from './users.ts';
import { type Caller, type MayShow, Viewer } from './viewer.ts';

type Row = readonly [read: Rule<Look>, create: Rule<Edit>, change: Rule<Edit>, remove: Rule<Edit>];

/**
 * Who may do what, for signed-in people with a verified address. A collection that is not listed is
 * closed to clients: what only the backend uses lies there.
 */
// biome-ignore format: it reads as a table
const TABLE: Readonly<Record<string, Row>> = {
  //                              read            create             change              delete
  'users/*':                     [everybody,      ownProfile,        ownProfileOrFollow, nobody],
  'users/*/savedVideos/*':       [ownPath,        ownPath,           ownPath,            ownPath],
  'users/*/videoPreferences/*':  [ownPath,        ownPath,           ownPath,            ownPath],
  'users/*/safetyPreferences/*': [ownPath,        nobody,            nobody,             nobody],
  'users/*/private/*':           [ownPath,        nobody,            nobody,             nobody],

  'publicaciones/*':             [readsContent,   newContent,        videoChange,        isAuthor],
  'videos/*':                    [readsContent,   nobody,            nobody,             nobody],
  'posts/*':                     [readsContent,   newContent,        postChange,         isAuthor],
  'stories/*':                   [readsContent,   newStory,          storyChange,        isAuthor],

  'publicaciones/*/comments/*':  [readsComment,   newVideoComment,   videoCommentChange, isAuthor],
  'postComments/*':              [readsComment,   newPostComment,    postCommentChange,  isAuthor],
  'commentReplies/*':            [readsComment,   newCommentReply,   commentReplyChange, isAuthor],
  'storyReplies/*':              [readsComment,   newStoryReply,     storyReplyChange,   isAuthor],

  'postLikes/*':                 [ownMark,        postLike,          postLike,           postLike],
  'postSaves/*':                 [ownMark,        postSave,          postSave,           postSave],
  'postNotInterested/*':         [ownMark,        setMark,           setMark,            ownMark],
  'hiddenPosts/*':               [ownMark,        setMark,           setMark,            ownMark],
  'commentLikes/*':              [ownMark,        commentLike,       commentLike,        commentLike],
  'replyLikes/*':                [ownMark,        replyLike,         replyLike,          replyLike],

  'follows/*':                   [eitherFollow,   newFollow,         ownFollow,          follower],
  'notifications/*':             [recipient,      newNotice,         markAsRead,         recipient],
  'notificaciones/*':            [recipient,      newOlderNotice,    markAsRead,         recipient],

  'chats/*':                     [participant,    nobody,            lastMessage,        nobody],
  'chats/*/messages/*':          [participant,    newMessage,        nobody,             nobody],
  'chatsupport/*':               [ownSupportChat, newSupportChat,    lastSupportMessage, nobody],
  'chatsupport/*/messages/*':    [ownSupportChat, newSupportMessage, nobody,             nobody],

  'playlists/*':                 [owner,          newOwnRecord,      ownerKeepingIt,     owner],
  'moderationQueue/*':           [accusedOrStaff, nobody,            nobody,             nobody],
  'profileMediaRequests/*':      [owner,          nobody,            nobody,             nobody],
};

const CLOSED: Row = [nobody, nobody, nobody, nobody];

/** The rules for reading records whose path tells whose they are, such as a like, or whom they concern. */
const TELLING: ReadonlySet<Rule<Look>> = new Set([
  nobody,
  ownPath,
  ownMark,
  eitherFollow,
  ownSupportChat,
  accusedOrStaff,
]);

/** Whether the caller may not even learn if there is such a record: all requests for it are refused then. */
export function isClosed(caller: Caller | null, path: string, reader: Reader): boolean {
  const [read] = rowOf(path);
  if (!TELLING.has(read)) return false;
  return !caller || !read({ viewer: new Viewer(caller, reader), path, fields: reader.get(path)?.fields ?? {} });
}

export function mayRead(caller: Caller | null, document: StoredDocument, reader: Reader): boolean {
  return visibleTo(caller, reader)(document);
}

/** Which records of one list the caller may see. The test caches its look-ups, so make a new one for each list. */
export function visibleTo(caller: Caller | null, reader: Reader): Visible {
  if (!caller) return () => false;
  const viewer = new Viewer(caller, reader);
  let collection: string | undefined;
  let read = nobody;
  return ({ path, fields }) => {
    if (collection !== collectionOf(path)) {
      collection = collectionOf(path);
      [read] = rowOf(path);
    }
    return isOpenTo(caller, path) && read({ viewer, path, fields });
  };
}

/** Refuses a client's commit that touches what the caller may not change. */
export function checkCommit(caller: Caller | null, commit: Commit, reader: Reader, mayShow?: MayShow): void {
  const batch = caller && new Batch(new Viewer(caller, reader, mayShow), commit);
  for (const change of commit.changes) {
    const edit = batch && isOpenTo(caller, change.path) ? batch.edit(change) : null;
    const foreign = edit && foreignField(edit);
    if (!edit || foreign || !mayWrite(edit, change)) {
      const reason = foreign ? `: it takes no field "${foreign}".` : ' like this.';
      throw new Refusal('PERMISSION_DENIED', `You may not write ${change.path}${reason}`);
    }
  }
}

/**
 * The first field that this record doesn't take: one that no description names, or that only older records have. Rules
 * and review judge a record by the names that are written today, but a reader might show such a field.
 */
function foreignField({ path, after, changed }: Edit): FieldName | undefined {
  const written = WRITTEN_FIELDS.get(kindOf(path));
  return written && changed.find((name) => after[name] !== undefined && !written.includes(name));
}

function mayWrite(edit: Edit, change: Change): boolean {
  const [read, create, update, remove] = rowOf(change.path);
  if (!change.after) return !change.before || remove(edit);
  if (!hasSoundTexts(edit) || !showsOwnMedia(edit)) return false;
  // Only the review decides what is approved.
  if (edit.changed.includes('moderation') && !isPending(edit.after.moderation)) return false;
  if (!change.before) return /^[\w/-]+$/.test(change.path) && create(edit);
  return edit.changed.length === 0 ? read(edit) : update(edit);
}

/** Until the address is verified, a user reaches only `users/{uid}` and the records below it. */
function isOpenTo(caller: Caller, path: string): boolean {
  return caller.verified || `${path}/`.startsWith(`users/${caller.uid}/`);
}

// "users/ana/savedVideos/v1" is ruled by "users/*/savedVideos/*".
function rowOf(path: string): Row {
  return TABLE[path.replace(/([^/]+)\/[^/]+/g, '$1/*')] ?? CLOSED;
}
