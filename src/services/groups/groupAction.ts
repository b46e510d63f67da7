import type { Fields } from '@/records/fields';
import { serverFunction } from '../data/serverFunction';
import { detailPageOf, type GroupDetailPage, type GroupListPage, listPageOf } from './groupAnswers';

/** What can be done to a group as often as one likes. `create` and `post` need `withRequestId` instead. */
export type GroupChange =
  | { action: 'join' | 'leave' | 'delete' }
  | { action: 'removePost'; postId: string }
  | { action: 'removeMember' | 'approve' | 'reject'; targetId: string };

type ActionName = GroupChange['action'] | 'list' | 'get' | 'create' | 'post';

const call = serverFunction('groupAction', { timeoutMs: 25_000 });

/** Groups live on the server alone: the app reads and changes them only through this call. */
export function groupAction(action: ActionName, fields: object = {}): Promise<Fields> {
  return call({ ...fields, action });
}

export async function listGroups(cursor?: unknown): Promise<GroupListPage> {
  return listPageOf(await groupAction('list', cursor ? { cursor } : {}));
}

export async function hasGroups(): Promise<boolean> {
  return listPageOf(await groupAction('list', { home: true })).mine.length > 0;
}

export async function readGroup(groupId: string, cursor?: unknown): Promise<GroupDetailPage> {
  const page = detailPageOf(await groupAction('get', cursor ? { groupId, cursor } : { groupId }));
  if (page.group.id !== groupId) throw new Error('group-mismatch');
  return page;
}
