/*
 * Holds the categories offered for publishing, with their icons and subcategories, and finds one
 * by its stored name.
 */
import type { IconName } from '@/shell/icons/iconFont';

export interface CategoryDefinition {
  /** Stored in records as it stands here, accents included. */
  name: string;
  icon: IconName;
  /**
   * May be empty, as for Otros. A name alone doesn't tell where it belongs: Gaming is a category
   * and also a subcategory of Noticias.
   */
  subcategories: readonly string[];
}

/** What the publish page offers. */
export const PUBLISH_CATEGORIES: readonly CategoryDefinition[] = [
  {
    name: 'Música',
    icon: 'musical-notes-outline',
    subcategories: ['Reggaeton', 'Trap', 'Bachata', 'Cumbia', 'Salsa', 'Pop', 'Rap', 'Corridos'],
  },
  {
    name: 'Gaming',
    icon: 'game-controller-outline',
    subcategories: ['Fortnite', 'Warzone', 'Minecraft', 'Roblox', 'GTA', 'Free Fire', 'Clash Royale', 'FIFA'],
  },
  { name: 'Deportes', icon: 'football-outline', subcategories: ['Fútbol', 'NBA', 'NFL', 'UFC', 'Boxeo', 'MLB'] },
  {
    name: 'Educación',
    icon: 'school-outline',
    subcategories: ['Programación', 'Matemáticas', 'Idiomas', 'Ciencia'],
  },
  { name: 'Noticias', icon: 'newspaper-outline', subcategories: ['Gaming', 'Tecnología', 'Mundo', 'Política'] },
  { name: 'Otros', icon: 'grid-outline', subcategories: [] },
];

export function getCategoryDefinition(name: string | null): CategoryDefinition | undefined {
  // Compares exactly, so 'Musica' without its accent finds nothing, and neither does null.
  return PUBLISH_CATEGORIES.find((category) => category.name === name);
}
