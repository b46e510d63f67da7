import { GROUP_LIMITS, GROUP_PRIVACIES, GROUP_TOPICS } from '../../../src/records/groups.ts';
import { isInvisible, shownName } from '../../../src/records/names.ts';
import { Refusal } from '../../errors.ts';
import { newRecord } from '../../firestore/commonWrites.ts';
import { idOf } from '../../firestore/paths.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { choice, invalid, recordId, text } from '../../http/fields.ts';
import type { Context } from '../callable.ts';
import { oncePerRequest } from '../oncePerRequest.ts';
import { requireOwner, requireUnblocked } from './membership.ts';
import {
  counted,
  created,
  GROUPS,
  groupPath,
  groupRemoval,
  isInside,
  memberPath,
  POSTS,
  postPath,
  postRemoval,
  standingOf,
} from './storage.ts';

export function create(context: Context, data: JsonObject) {
  const { uid } = context.caller;
  return oncePerRequest(context, data, () => {
    const group = newRecord(GROUPS, {
      name: trimmed({ name: shownName(data.name) }, 'name', GROUP_LIMITS.name),
      description: trimmed(data, 'description', GROUP_LIMITS.description),
      privacy: choice(data, 'privacy', GROUP_PRIVACIES),
      topic: choice(data, 'topic', GROUP_TOPICS),
      ownerId: uid,
      memberCount: 1,
      postCount: 0,
    });
    const id = idOf(group.path);
    return { writes: [group, created(memberPath(id, uid), { groupId: id, uid, standing: 'owner' })], answer: { id } };
  });
}

export function deleteGroup(context: Context, data: JsonObject): void {
  const { store } = context.project;
  const groupId = recordId(data, 'groupId');
  const group = store.get(groupPath(groupId));
  if (!group) return;
  requireOwner(context, groupId);
  store.commit(groupRemoval(store, group));
}

export function post(context: Context, data: JsonObject) {
  const { project, caller } = context;
  return oncePerRequest(context, data, () => {
    const groupId = recordId(data, 'groupId');
    requireUnblocked(context, groupId);
    if (!isInside(standingOf(project.store, groupId, caller.uid))) {
      throw new Refusal('PERMISSION_DENIED', 'group-members-only');
    }
    const written = newRecord(POSTS, {
      groupId,
      authorId: caller.uid,
      text: trimmed(data, 'text', GROUP_LIMITS.post),
    });
    return { writes: [written, counted(groupId, 'postCount', 1)], answer: { id: idOf(written.path) } };
  });
}

export function removePost(context: Context, data: JsonObject): void {
  const { store } = context.project;
  const groupId = recordId(data, 'groupId');
  const stored = store.get(postPath(recordId(data, 'postId')));
  if (stored?.fields.groupId !== groupId) return;
  if (stored.fields.authorId !== context.caller.uid) requireOwner(context, groupId);
  store.commit(postRemoval(stored));
}

function trimmed(data: JsonObject, name: string, { min, max }: { min: number; max: number }): string {
  const value = text(data, name, { max }).trim();
  if (value.length < min || (min > 0 && isInvisible(value))) throw invalid(name);
  return value;
}
