import { normalizeSearchText } from '@/records/searchText';
import type { VideoRecord } from '@/records/video';
import { videoWords } from '../next-videos/videoWords';

export interface RelatedSection {
  key: string;
  /** A phrase, or the subcategory as its authors wrote it. */
  title: string;
  items: VideoRecord[];
}

const RECOMMENDED = 'recomendados';

const ALIASES = new Map([
  ['reggaeton latino', 'reggaeton'],
  ['latin trap', 'trap'],
  ['trap latino', 'trap'],
  ['football', 'futbol'],
  ['soccer', 'futbol'],
  ['freefire', 'free fire'],
  ['clashroyale', 'clash royale'],
  ['grand theft auto', 'gta'],
  ['call of duty warzone', 'warzone'],
]);

/** The subcategories that come first, by category. */
const PREFERRED = new Map([
  ['musica', ['reggaeton', 'bachata', 'trap', 'cumbia', 'salsa', 'pop', 'rap', 'corridos']],
  ['gaming', ['fortnite', 'warzone', 'minecraft', 'roblox', 'gta', 'free fire', 'clash royale', 'fifa']],
  ['deportes', ['futbol', 'nba', 'ufc', 'boxeo', 'nfl', 'mlb']],
]);

/**
 * Titles with accents, or with more capitals than the first letter of each word. Any other is made from its key, which has no
 * accents: so the text tables have "Politica" too.
 */
const SPELLINGS = [
  'Reggaetón',
  'GTA',
  'FIFA',
  'Fútbol',
  'NBA',
  'UFC',
  'NFL',
  'MLB',
  'Hip-Hop/Rap',
  'Hip-Hop',
  'Electrónica',
  'R&B/Soul',
  'R&B',
];
const TITLES = new Map([
  ...SPELLINGS.map((title) => [normalizeSearchText(title), title] as const),
  ['hip hop', 'Hip-Hop'],
  ['electronic', 'Electrónica'],
  ['alternative', 'Alternativa'],
  ['latin', 'Latina'],
  ['classical', 'Clásica'],
  ['music', 'Más música'],
]);

function getSectionTitle(key: string): string {
  const capitalised = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);
  return TITLES.get(key) ?? key.split(/\s+/).map(capitalised).join(' ');
}

function topicOf(video: VideoRecord) {
  const { category, subcategory } = videoWords(video);
  return { category, subcategory: ALIASES.get(subcategory) ?? subcategory };
}

/** One section for each subcategory of the current video's category, its own first. */
export function relatedSections(videos: readonly VideoRecord[], currentId: string): RelatedSection[] {
  const current = topicOf(videos.find(({ id }) => id === currentId) ?? { id: '' });
  const others = videos.filter(({ id, videoHidden }) => id !== currentId && videoHidden !== true);

  const groups = new Map<string, VideoRecord[]>();
  for (const video of others) {
    const { category, subcategory } = topicOf(video);
    if (category && current.category && category !== current.category) continue;
    const key = subcategory || RECOMMENDED;
    groups.set(key, [...(groups.get(key) ?? []), video]);
  }
  if (groups.size === 0 && others.length > 0) groups.set(RECOMMENDED, others);

  const order = new Set([current.subcategory, ...(PREFERRED.get(current.category) ?? []), ...groups.keys()]);
  return [...order].flatMap((key) => {
    const items = groups.get(key);
    return items ? [{ key: `video-${key}`, title: getSectionTitle(key), items }] : [];
  });
}
