/*
 * Serves every group action through one callable: it refuses callers who are not verified, then
 * lets `action` pick a handler, which gets context and data as they came and whose result is the
 * answer.
 */
import { choice } from '../../http/fields.ts';
import { type Callable, requireVerified } from '../callable.ts';
import { approve, join, leave, reject, removeMember } from './membership.ts';
import { get, list } from './reading.ts';
import { create, deleteGroup, post, removePost } from './writing.ts';

const ACTIONS = {
  list,
  get,
  create,
  join,
  leave,
  post,
  removePost,
  removeMember,
  approve,
  reject,
  delete: deleteGroup,
};
/**
 * Derived from ACTIONS, so an entry added there is accepted here too.
 */
const NAMES = Object.keys(ACTIONS) as (keyof typeof ACTIONS)[];

/** One function for everything about groups; the field `action` says what is meant. */
export const groupAction: Callable = {
  name: 'groupAction',
  run(context, data) {
    requireVerified(context);
    return ACTIONS[choice(data, 'action', NAMES)](context, data);
  },
};
