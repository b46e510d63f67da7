import type { ActivityItem } from '@/services/activity/activityItem';
import type { IconName } from '@/shell/icons/iconFont';

export interface EmptyInbox {
  icon: IconName;
  title: string;
  text: string;
}

export interface Filter {
  id: string;
  label: string;
  icon: IconName;
  /** Without it, every type is listed. */
  types?: readonly unknown[];
  empty: EmptyInbox;
}

const NO_ACTIVITY: EmptyInbox = {
  icon: 'notifications-outline',
  title: 'No hay actividad todavía',
  text: 'Cuando alguien interactúe contigo, aparecerá aquí.',
};

export const EVERYTHING: Filter = { id: 'all', label: 'Todas', icon: 'notifications', empty: NO_ACTIVITY };

export const FILTERS: readonly Filter[] = [
  { id: 'videos', label: 'Videos', icon: 'play-circle-outline', types: ['new_video', 'discovery'], empty: NO_ACTIVITY },
  { id: 'messages', label: 'Mensajes', icon: 'chatbubbles-outline', types: ['message'], empty: NO_ACTIVITY },
  EVERYTHING,
  {
    id: 'likes',
    label: 'Me gusta',
    icon: 'heart-outline',
    types: ['like', 'comment_like', 'reply_like'],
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
    types: ['comment', 'reply'],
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
    types: ['follow'],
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
    types: ['mention'],
    empty: {
      icon: 'at-outline',
      title: 'Nadie te ha mencionado todavía',
      text: 'Las menciones que recibas aparecerán aquí.',
    },
  },
];

export function passesFilter({ type }: ActivityItem, { types }: Filter): boolean {
  return types?.includes(type) ?? true;
}
