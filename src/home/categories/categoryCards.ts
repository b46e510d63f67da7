/*
 * Holds the picture cards that narrow some tabs of the home screen, and looks them up by tab name.
 * A tab name is normalized first and then used as a key into one fixed table. Selections are
 * compared through the same normalizing, so a card's value and a selected category can differ in
 * spelling as far as normalizeSearchText evens that out.
 */
import viral from '@assets/categories/cat.jpg';
import popular from '@assets/categories/city.jpg';
import all from '@assets/categories/concert.jpg';
import corridos from '@assets/categories/desert.jpg';
import sports from '@assets/categories/football.jpg';
import bachata from '@assets/categories/guitar.jpg';
import salsa from '@assets/categories/lanterns.jpg';
import gaming from '@assets/categories/pixels.jpg';
import rap from '@assets/categories/records.jpg';
import reggaeton from '@assets/categories/speaker.jpg';
import pop from '@assets/categories/synth.jpg';
import freeFire from '@assets/gaming/FreeFire.jpg';
import fortnite from '@assets/gaming/fortnite.jpeg';
import gta from '@assets/gaming/gta 5.jpg';
import minecraft from '@assets/gaming/Minecraft.jpg';
import roblox from '@assets/gaming/roblox.jpg';
import warzone from '@assets/gaming/warzone.avif';
import { normalizeSearchText } from '@/records/searchText';

/**
 * The id and the value are separate on purpose: the card for Free Fire has the id "free-fire" but
 * the value "free fire".
 */
export interface CategoryCard {
  id: string;
  title: string;
  /** Empty: everything. */
  value: string;
  /**
   * An imported picture is a number here, the asset id that Metro hands out, and not a path.
   */
  image: number;
}

const CARDS: Readonly<Record<string, readonly CategoryCard[]>> = {
  musica: [
    { id: 'all-music', title: 'Todo', value: '', image: all },
    { id: 'reggaeton', title: 'Reggaetón', value: 'reggaeton', image: reggaeton },
    { id: 'bachata', title: 'Bachata', value: 'bachata', image: bachata },
    { id: 'trap', title: 'Trap', value: 'trap', image: all },
    { id: 'salsa', title: 'Salsa', value: 'salsa', image: salsa },
    { id: 'pop', title: 'Pop', value: 'pop', image: pop },
    { id: 'rap', title: 'Rap', value: 'rap', image: rap },
    { id: 'corridos', title: 'Corridos', value: 'corridos', image: corridos },
  ],
  gaming: [
    { id: 'all-gaming', title: 'Todo', value: '', image: warzone },
    { id: 'free-fire', title: 'Free Fire', value: 'free fire', image: freeFire },
    { id: 'fortnite', title: 'Fortnite', value: 'fortnite', image: fortnite },
    { id: 'gta', title: 'GTA V', value: 'gta', image: gta },
    { id: 'minecraft', title: 'Minecraft', value: 'minecraft', image: minecraft },
    { id: 'roblox', title: 'Roblox', value: 'roblox', image: roblox },
    { id: 'warzone', title: 'Warzone', value: 'warzone', image: warzone },
  ],
  tendencias: [
    { id: 'all-trending', title: 'Todo', value: '', image: popular },
    { id: 'viral', title: 'Viral', value: 'viral', image: viral },
    { id: 'musica', title: 'Música', value: 'musica', image: reggaeton },
    { id: 'gaming', title: 'Gaming', value: 'gaming', image: gaming },
    { id: 'deportes', title: 'Deportes', value: 'deportes', image: sports },
    { id: 'popular', title: 'Popular', value: 'popular', image: popular },
  ],
};

/** The pictures that narrow a tab of the home screen. Most tabs have none. */
export function categoryCardsOf(tab: string): readonly CategoryCard[] {
  // A tab without an entry gets a new empty array on each call, while a tab with cards gets the
  // same array again.
  return CARDS[normalizeSearchText(tab)] ?? [];
}

/** Nothing selected is the same as everything. */
export function isSameCategory(one: string | null, other: string | null): boolean {
  return normalizeSearchText(one) === normalizeSearchText(other);
}
