import type { Tab } from '@/shell/controls/Tabs';
import type { IconName } from '@/shell/icons/iconFont';

const tab = (label: string, icon: IconName): Tab<string> => ({ key: label, label, icon });

/** `matchesContentTab` and the content API know a tab by its label. */
export const DISCOVER_TABS = [
  tab('Todo', 'apps-outline'),
  tab('Música', 'musical-notes-outline'),
  tab('Gaming', 'game-controller-outline'),
  tab('Deportes', 'trophy-outline'),
  tab('Tendencias', 'flame-outline'),
  tab('En vivo', 'radio-outline'),
  tab('Clips', 'film-outline'),
  tab('Entretenimiento', 'happy-outline'),
  tab('Tecnología', 'hardware-chip-outline'),
  tab('Aprender', 'school-outline'),
  tab('Viajes', 'airplane-outline'),
  tab('Animales', 'paw-outline'),
];
