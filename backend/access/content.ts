import { CONTENT_KEYS } from '../../src/records/moderation.ts';
import type { Fields, Value } from '../firestore/model.ts';
import { isMap, sameValue } from '../firestore/values.ts';
import {
  isCounterOrList,
  isUntouched,
  type Moves,
  mayMove,
  ownEntry,
  plusOne,
  plusOrMinusOne,
  withComments,
  withMark,
} from './counters.ts';
import { isSignedBy, namesAuthor, ownerOf } from './people.ts';
import { type Edit, isServerTime, type Look, type Rule } from './rule.ts';
import type { Viewer } from './viewer.ts';

/** What only the backend decides about a video, post or story once it exists. */
const SERVER_FIELDS = ['createdAt', 'compressedVideo', 'hidden', 'videoHidden'];

/**
 * Older names of titles, texts and media. The app writes none of them but shows them, some even
 * before the current ones, so they would be a way past the review.
 */
const OLDER_CONTENT_KEYS = [
  'titulo',
  'nombre',
  'name',
  'videoTitle',
  'descripcion',
  'artist',
  'uri',
  'videoUri',
  'sources',
  'thumbnail_url',
  'videoPreviewInicio',
  'preview',
  'cover',
];

export function isApproved({ moderation }: Fields): boolean {
  return isMap(moderation) && moderation.status === 'approved';
}

/** The only state of review that a client may write. */
export function isPending(moderation: Value | undefined): boolean {
  return moderation !== undefined && sameValue(moderation, { status: 'pending' });
}

/** Whether the author keeps this video, post or story from the viewer. "followers" is left to the app, see the docs. */
export function isWithheldFrom(viewer: Viewer, content: Fields): boolean {
  const author = ownerOf(content);
  return author !== viewer.uid && (content.visibility === 'private' || viewer.isShutOutBy(author));
}

export const readsContent: Rule<Look> = ({ viewer, fields }) =>
  viewer.staff || ownerOf(fields) === viewer.uid || (isApproved(fields) && !isWithheldFrom(viewer, fields));

export const isAuthor: Rule<Edit> = ({ viewer, before }) => ownerOf(before) === viewer.uid;

/** A new record in one's own name, that nobody has seen or liked yet. */
export function startsFresh(edit: Edit, copied?: readonly string[]): boolean {
  return isSignedBy(edit.viewer.uid, edit.after, copied) && isServerTime(edit, 'createdAt') && isUntouched(edit.after);
}

export const newContent = create();
export const newStory = create('username', 'avatar');

function create(...copied: string[]): Rule<Edit> {
  return (edit) => startsFresh(edit, copied) && (edit.after.compressedVideo ?? null) === null;
}

export const videoChange = change({
  views: plusOne,
  share: plusOne,
  saved: plusOrMinusOne,
  likedBy: ownEntry,
  savedBy: ownEntry,
});

export const postChange = change({
  views: plusOne,
  share: plusOne,
  likes: withMark('postLikes'),
  saved: withMark('postSaves'),
  comments: withComments,
});

export const storyChange = change({
  views: ownEntry,
  likes: ownEntry,
  shares: plusOne,
  replies: withComments,
});

/** Everybody who may read it makes these moves. The author also changes the rest; what others see goes back to review. */
function change(moves: Moves): Rule<Edit> {
  return (edit) =>
    readsContent(edit) &&
    edit.changed.every((field) => mayMove(edit, field, moves) || (isAuthor(edit) && isAuthorsField(field))) &&
    keepsReview(edit);
}

function isAuthorsField(field: string): boolean {
  return !SERVER_FIELDS.includes(field) && !namesAuthor(field) && !isCounterOrList(field);
}

export function keepsReview({ changed, after }: Edit): boolean {
  const isNewContent = changed.some((field) => CONTENT_KEYS.includes(field) || OLDER_CONTENT_KEYS.includes(field));
  return !isNewContent || isPending(after.moderation);
}
