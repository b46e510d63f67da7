import { countOf, type Fields, fieldsOf, listOf, textOf } from '@/records/fields';
import { GROUP_TOPICS, type GroupDraft } from '@/records/groups';
import { shownName } from '@/records/names';
import { millisOf } from '@/records/storedTime';

export interface GroupSummary extends GroupDraft {
  id: string;
  memberCount: number;
  postCount: number;
  /** The user's role: "owner", "member", or empty for somebody outside the group. */
  role: string;
  /** The user has asked to join. */
  requested: boolean;
}

export interface GroupPostItem {
  id: string;
  author: string;
  authorId: string;
  /** In milliseconds; 0 when unknown. */
  createdAt: number;
  text: string;
}

export interface GroupRequestItem {
  uid: string;
  name: string;
}

export interface GroupMemberItem extends GroupRequestItem {
  role: string;
}

export interface GroupListPage {
  mine: GroupSummary[];
  discover: GroupSummary[];
  /** Goes back to the server unchanged. Null on the last page. */
  next: unknown;
}

export interface GroupDetailPage {
  group: GroupSummary;
  /** The group is private and the user is not in it. */
  locked: boolean;
  posts: GroupPostItem[];
  members: GroupMemberItem[];
  requests: GroupRequestItem[];
  next: unknown;
}

export function listPageOf({ mine, discover, next }: Fields): GroupListPage {
  return { mine: each(mine, summaryOf), discover: each(discover, summaryOf), next: next || null };
}

export function detailPageOf(answer: Fields): GroupDetailPage {
  const locked = answer.locked === true;
  const content = locked ? {} : answer;
  return {
    group: summaryOf(fieldsOf(answer.group)),
    locked,
    posts: each(content.posts, postOf),
    members: each(content.members, (member) => ({ ...requestOf(member), role: textOf(member.role) })),
    requests: each(content.requests, requestOf),
    next: content.next || null,
  };
}

function each<T>(list: unknown, read: (entry: Fields) => T): T[] {
  return listOf(list).map((entry) => read(fieldsOf(entry)));
}

function summaryOf(group: Fields): GroupSummary {
  return {
    id: textOf(group.id),
    name: shownName(group.name),
    description: textOf(group.description),
    privacy: group.privacy === 'private' ? 'private' : 'public',
    topic: GROUP_TOPICS.find((topic) => topic === group.topic) ?? 'general',
    memberCount: countOf(group.memberCount),
    postCount: countOf(group.postCount),
    role: textOf(group.role),
    requested: group.requested === true,
  };
}

function postOf({ id, author, authorId, createdAt, text }: Fields): GroupPostItem {
  return {
    id: textOf(id),
    author: shownName(author),
    authorId: textOf(authorId),
    createdAt: millisOf(createdAt),
    text: textOf(text),
  };
}

function requestOf({ uid, name }: Fields): GroupRequestItem {
  return { uid: textOf(uid), name: shownName(name) };
}
