import { byNoticeType } from '@/records/notices';
import type { ActivityItem } from '@/services/activity/activityItem';
import type { IconName } from '@/shell/icons/iconFont';

export interface EmptyInbox {
  icon: IconName;
  title: string;
  text: string;
}

type FilterId = 'all' | 'videos' | 'messages' | 'likes' | 'comments' | 'followers' | 'mentions';

export interface Filter {
  id: FilterId;
  label: string;
  icon: IconName;
  empty: EmptyInbox;
}

const NO_ACTIVITY: EmptyInbox = {
  icon: 'notifications-outline',
  title: 'No hay actividad todavía',
  text: 'Cuando alguien interactúe contigo, aparecerá aquí.',
};

export const EVERYTHING: Filter = { id: 'all', label: 'Todas', icon: 'notifications', empty: NO_ACTIVITY };

/** Which filter lists a kind of notice, beside the one that lists all. */
const FILTER_OF = byNoticeType<FilterId>({
  like: 'likes',
  comment_like: 'likes',
  reply_like: 'likes',
  comment: 'comments',
  reply: 'comments',
  mention: 'mentions',
  follow: 'followers',
  message: 'messages',
  new_video: 'videos',
  discovery: 'videos',
  moderation: 'all',
  welcome: 'all',
});

export const FILTERS: readonly Filter[] = [
  { id: 'videos', label: 'Videos', icon: 'play-circle-outline', empty: NO_ACTIVITY },
  { id: 'messages', label: 'Mensajes', icon: 'chatbubbles-outline', empty: NO_ACTIVITY },
  EVERYTHING,
  {
    id: 'likes',
    label: 'Me gusta',
    icon: 'heart-outline',
    empty: {
      icon: 'heart-outline',
      title: 'Aún no tienes nuevos Me gusta',
      text: 'Cuando alguien indique que le gusta tu contenido, aparecerá aquí.',
    },
  },
  {
    id: 'comments',
    label: 'Comentarios',
    icon: 'chatbubble-outline',
    empty: {
      icon: 'chatbubble-outline',
      title: 'No hay comentarios nuevos',
      text: 'Los nuevos comentarios y respuestas aparecerán aquí.',
    },
  },
  {
    id: 'followers',
    label: 'Seguidores',
    icon: 'person-add-outline',
    empty: {
      icon: 'person-add-outline',
      title: 'No tienes seguidores nuevos',
      text: 'Cuando alguien comience a seguirte, lo verás aquí.',
    },
  },
  {
    id: 'mentions',
    label: 'Menciones',
    icon: 'at-outline',
    empty: {
      icon: 'at-outline',
      title: 'Nadie te ha mencionado todavía',
      text: 'Las menciones que recibas aparecerán aquí.',
    },
  },
];

export function passesFilter({ type }: ActivityItem, { id }: Filter): boolean {
  return id === 'all' || FILTER_OF.get(type) === id;
}
