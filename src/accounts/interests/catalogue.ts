/**
 * Holds the fixed choices of both interests steps as plain data: categories for the first, topics
 * grouped in sections for the second. The selection and the stored record carry ids alone, while
 * labels and emojis serve the display, so a label can change freely but a changed id no longer
 * matches what people have already saved. `tidyIds` trims ids and puts them in lower case before
 * storing, so ids here have to be written that way to match.
 */
export interface Interest {
  /** What is stored. */
  id: string;
  label: string;
  emoji: string;
}

/**
 * The first step hands its ids on joined by commas, so a category's id can't contain one.
 */
export interface Category extends Interest {
  /** Lends the card its tint. */
  color: string;
  /** Takes a whole line of the grid. */
  wide?: boolean;
}

export interface Section {
  /**
   * Also the React key of the section in TopicsScreen, so no two sections may share a title.
   */
  title: string;
  emoji: string;
  topics: readonly Interest[];
}

/** The interests that a new user chooses from. `SECTIONS` has the topics of the second step. */
export const CATEGORIES: readonly Category[] = [
  { id: 'music', label: 'Música', emoji: '🎵', color: '#8B5CF6' },
  { id: 'gaming', label: 'Gaming', emoji: '🎮', color: '#3B82F6' },
  { id: 'sports', label: 'Deportes', emoji: '⚽', color: '#22C55E' },
  { id: 'trending', label: 'Tendencias', emoji: '🔥', color: '#F97316' },
  { id: 'entertainment', label: 'Entretenimiento', emoji: '🎬', color: '#EC4899', wide: true },
  { id: 'education', label: 'Educación', emoji: '🎓', color: '#0EA5E9' },
  { id: 'technology', label: 'Tecnología', emoji: '💻', color: '#64748B' },
  { id: 'lifestyle', label: 'Estilo de vida', emoji: '💗', color: '#F43F5E', wide: true },
  { id: 'travel', label: 'Viajes', emoji: '✈️', color: '#06B6D4' },
  { id: 'food', label: 'Comida', emoji: '🍔', color: '#EAB308' },
  { id: 'art', label: 'Arte & Diseño', emoji: '🎨', color: '#A855F7', wide: true },
  { id: 'pets', label: 'Mascotas', emoji: '🐶', color: '#D97706' },
  { id: 'comedy', label: 'Comedia', emoji: '😂', color: '#FACC15' },
  { id: 'nature', label: 'Naturaleza', emoji: '🌿', color: '#16A34A' },
  { id: 'reading', label: 'Lectura', emoji: '📖', color: '#B45309' },
];

/**
 * The selection is one flat list of ids across the sections, so a topic id has to be unique among
 * all of them; a repeated one would be ticked in both places by a single tap. TopicsScreen lists
 * these sections whichever categories were chosen.
 */
export const SECTIONS: readonly Section[] = [
  {
    title: 'Música',
    emoji: '🎵',
    topics: [
      { id: 'reggaeton', label: 'Reggaeton', emoji: '🎧' },
      { id: 'rap', label: 'Rap', emoji: '🎤' },
      { id: 'bachata', label: 'Bachata', emoji: '💃' },
      { id: 'salsa', label: 'Salsa', emoji: '🎺' },
      { id: 'pop', label: 'Pop', emoji: '🎶' },
      { id: 'trap', label: 'Trap', emoji: '🔥' },
      { id: 'corridos', label: 'Corridos', emoji: '🤠' },
    ],
  },
  {
    title: 'Gaming',
    emoji: '🎮',
    topics: [
      { id: 'fortnite', label: 'Fortnite', emoji: '🎮' },
      { id: 'warzone', label: 'Warzone', emoji: '🎯' },
      { id: 'minecraft', label: 'Minecraft', emoji: '🧱' },
      { id: 'gta', label: 'GTA', emoji: '🚗' },
      { id: 'roblox', label: 'Roblox', emoji: '🕹️' },
      { id: 'free-fire', label: 'Free Fire', emoji: '🔥' },
      { id: 'clash-royale', label: 'Clash Royale', emoji: '👑' },
      { id: 'fifa', label: 'FIFA', emoji: '⚽' },
    ],
  },
  {
    title: 'Deportes',
    emoji: '⚽',
    topics: [
      { id: 'football', label: 'Fútbol', emoji: '⚽' },
      { id: 'nba', label: 'NBA', emoji: '🏀' },
      { id: 'boxing', label: 'Boxeo', emoji: '🥊' },
      { id: 'ufc', label: 'UFC', emoji: '🥋' },
      { id: 'nfl', label: 'NFL', emoji: '🏈' },
      { id: 'mlb', label: 'MLB', emoji: '⚾' },
    ],
  },
];
