/*
 * Lists the kinds of profile to choose from, each with a label and an icon for either state. The
 * order matters, because `FIRST_TYPES` counts from the start: with 3 those are music, community
 * and creator.
 */
import type { IconName } from '@/shell/icons/iconFont';

export interface ProfileType {
  /**
   * Drafts carry ids like 'music' and the save writes them to the profile, so a renamed id no
   * longer matches profiles saved before.
   */
  id: string;
  label: string;
  icon: IconName;
  selectedIcon: IconName;
}

export const PROFILE_TYPES: readonly ProfileType[] = [
  { id: 'music', label: 'Música', icon: 'musical-notes-outline', selectedIcon: 'musical-notes' },
  { id: 'community', label: 'Comunidad', icon: 'people-outline', selectedIcon: 'people' },
  { id: 'creator', label: 'Creador', icon: 'sparkles-outline', selectedIcon: 'sparkles' },
  { id: 'gaming', label: 'Gaming', icon: 'game-controller-outline', selectedIcon: 'game-controller' },
  { id: 'sports', label: 'Deportes', icon: 'football-outline', selectedIcon: 'football' },
  { id: 'education', label: 'Educación', icon: 'school-outline', selectedIcon: 'school' },
  { id: 'news', label: 'Noticias', icon: 'newspaper-outline', selectedIcon: 'newspaper' },
  { id: 'technology', label: 'Tecnología', icon: 'hardware-chip-outline', selectedIcon: 'hardware-chip' },
  { id: 'art', label: 'Arte', icon: 'color-palette-outline', selectedIcon: 'color-palette' },
  { id: 'lifestyle', label: 'Lifestyle', icon: 'heart-outline', selectedIcon: 'heart' },
];

/** How many are shown before the person asks for the rest. */
export const FIRST_TYPES = 3;
