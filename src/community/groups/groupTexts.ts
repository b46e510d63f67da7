import { uiText } from '@/i18n/uiText';
import type { GroupPrivacy, GroupTopic } from '@/records/groups';
import type { IconName } from '@/shell/icons/iconFont';

export const topics: Record<GroupTopic, { label: string; icon: IconName }> = {
  general: { label: 'General', icon: 'people-outline' },
  music: { label: 'Música', icon: 'musical-notes-outline' },
  gaming: { label: 'Videojuegos', icon: 'game-controller-outline' },
  live: { label: 'En vivo', icon: 'radio-outline' },
  creators: { label: 'Creadores', icon: 'sparkles-outline' },
};

export const privacies: Record<GroupPrivacy, { label: string; meaning: string; icon: IconName }> = {
  public: {
    label: 'Grupo público',
    meaning: 'Cualquiera puede ver las publicaciones y unirse.',
    icon: 'globe-outline',
  },
  private: {
    label: 'Grupo privado',
    meaning: 'Solo los miembros ven las publicaciones. Tú apruebas las solicitudes.',
    icon: 'lock-closed-outline',
  },
};

export const ACTION_FAILED = 'No se pudo completar la acción. Puedes reintentar sin duplicarla.';
export const LOAD_FAILED = 'No pudimos cargar los grupos. Intenta de nuevo.';

export function groupMemberCount(count: number): string {
  return uiText(count === 1 ? '1 miembro' : '{{count}} miembros', { count });
}

export function groupPostCount(count: number): string {
  return uiText(count === 1 ? '1 publicación' : '{{count}} publicaciones', { count });
}
