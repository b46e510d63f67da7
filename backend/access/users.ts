import { idOf } from '../firestore/paths.ts';
import { ownEntryOfAnyForm } from './counters.ts';
import { OWN_FIELDS } from './fieldRoles.ts';
import { uidsIn } from './people.ts';
import { type Edit, type Look, type Rule, touchesOnly } from './rule.ts';

/** The record `users/{uid}` and all that lies under it, and the support chat, carry their owner in the path. */
export const ownPath: Rule<Look> = ({ viewer, path }) => path.split('/')[1] === viewer.uid;

export const ownProfile: Rule<Edit> = (edit) => ownPath(edit) && touchesOnly(edit, OWN_FIELDS);

/** Users edit their own record. In another user's they only join or leave `followers`. */
export const ownProfileOrFollow: Rule<Edit> = (edit) =>
  idOf(edit.path) === edit.viewer.uid ? ownProfile(edit) : followsOrUnfollows(edit);

const followsOrUnfollows: Rule<Edit> = (edit) =>
  touchesOnly(edit, ['followers']) &&
  ownEntryOfAnyForm(edit, 'followers') &&
  (!uidsIn(edit.after.followers).includes(edit.viewer.uid) || mayFollow(edit));

/**
 * A list of followers leaves out people without a record, so they would read a private account unseen. Blocked users may
 * only leave: by moving their entry about they would keep the other's own changes from getting through.
 */
const mayFollow: Rule<Edit> = ({ viewer, path }) =>
  viewer.get(`users/${viewer.uid}`) !== undefined && !viewer.isBlockedBy(idOf(path));
