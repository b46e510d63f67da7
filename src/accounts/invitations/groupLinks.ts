import { webOrigin } from '@/platform/buildSettings';

const GROUP_ID = /^[A-Za-z0-9_-]{1,100}$/;

/** Pages of the groups section that look like a group's page. */
const RESERVED = ['create', 'index'];

export function validGroupId(value: unknown): value is string {
  return typeof value === 'string' && GROUP_ID.test(value) && !RESERVED.includes(value);
}

export function groupIdFromPath(path: string): string | null {
  const id = /^\/groups\/([^/]+)\/?$/.exec(path)?.[1];
  return validGroupId(id) ? id : null;
}

function checkedGroupId(id: string): string {
  if (!validGroupId(id)) throw new Error('Invalid group');
  return id;
}

export function groupInvitationUrl(id: string): string {
  return `${webOrigin()}/groups/${checkedGroupId(id)}`;
}

/** Opens the app itself. Part of the group links' interface; no screen needs it yet. */
export function groupAppUrl(id: string): string {
  return `ruzaruzar://groups/${checkedGroupId(id)}`;
}

/** Where a pending invitation leads, unless the person is there already. */
export function groupDestination(groupId: string | null, ready: boolean, path: string): `/groups/${string}` | null {
  return ready && validGroupId(groupId) && groupIdFromPath(path) !== groupId ? `/groups/${groupId}` : null;
}
