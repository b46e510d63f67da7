import type { GroupMemberItem, GroupPostItem, GroupRequestItem } from '@/services/groups/groupAnswers';
import type { Tab } from '@/shell/controls/Tabs';
import type { EmptyStateProps } from '@/shell/feedback/EmptyState';
import type { ShownGroup } from './useGroup';

export type Section = 'posts' | 'members' | 'requests';

export type Row =
  | { key: string; post: GroupPostItem }
  | { key: string; member: GroupMemberItem }
  | { key: string; request: GroupRequestItem };

const TABS: readonly Tab<Section>[] = [
  { key: 'posts', label: 'Publicaciones' },
  { key: 'members', label: 'Miembros' },
  { key: 'requests', label: 'Solicitudes' },
];

export const EMPTY_SECTIONS: Record<Section, EmptyStateProps | null> = {
  posts: { icon: 'chatbubbles-outline', title: 'La conversación empieza contigo. Comparte la primera publicación.' },
  members: null,
  requests: { icon: 'person-add-outline', title: 'No hay solicitudes pendientes.' },
};

export function tabsFor(role: string): readonly Tab<Section>[] {
  return TABS.filter(({ key }) => key !== 'requests' || role === 'owner');
}

export function rowsOf({ posts, members, requests }: ShownGroup, section: Section): Row[] {
  if (section === 'posts') return posts.map((post) => ({ key: `post:${post.id}`, post }));
  if (section === 'members') return members.map((member) => ({ key: `member:${member.uid}`, member }));
  return requests.map((request) => ({ key: `request:${request.uid}`, request }));
}
