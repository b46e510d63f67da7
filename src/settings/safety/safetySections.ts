import { blockVeskUser, hideYouTubeChannel, hideYouTubeVideo } from '@/services/safety/safetyEdits';
import type { SafetyList } from '@/services/safety/safetyState';
import type { IconName } from '@/shell/icons/iconFont';

export interface SafetySection {
  list: SafetyList;
  icon: IconName;
  title: string;
  empty: string;
  /** The text of the button that takes an entry off the list. */
  label: string;
  undo: (id: string) => Promise<void>;
}

export const SAFETY_SECTIONS: readonly SafetySection[] = [
  {
    list: 'blockedUsers',
    icon: 'ban-outline',
    title: 'Usuarios bloqueados',
    empty: 'No tienes usuarios bloqueados.',
    label: 'Desbloquear',
    undo: (id) => blockVeskUser(id, false),
  },
  {
    list: 'hiddenYouTubeVideos',
    icon: 'eye-off-outline',
    title: 'Videos de YouTube ocultos',
    empty: 'No has ocultado videos de YouTube.',
    label: 'Volver a mostrar',
    undo: (id) => hideYouTubeVideo(id, false),
  },
  {
    list: 'hiddenYouTubeChannels',
    icon: 'tv-outline',
    title: 'Canales de YouTube no recomendados',
    empty: 'No has excluido canales de YouTube.',
    label: 'Volver a recomendar',
    undo: (id) => hideYouTubeChannel(id, false),
  },
];
