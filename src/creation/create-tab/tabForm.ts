import { isTooLongForShort } from '@/records/videoEdits';
import { type ChosenVideo, secondsPlayed } from '../publish/chosenVideo';

export const MUSIC = 'Música';
export const LONGEST_TITLE = 150;
const SHORTEST_TITLE = 4;

/** What the create tab offers. */
export const CREATE_TAB_CATEGORIES = [
  ...[MUSIC, 'Gaming', 'Deportes', 'Tendencias'],
  ...['Entretenimiento', 'Educación', 'Noticias', 'Otros'],
];

export const CREATE_TAB_SUBCATEGORIES: Readonly<Record<string, readonly string[]>> = {
  [MUSIC]: ['Reggaeton', 'Bachata', 'Trap', 'Cumbia', 'Salsa', 'Pop', 'Rap', 'Corridos'],
  Gaming: ['Fortnite', 'Warzone', 'Minecraft', 'Roblox', 'GTA', 'Free Fire', 'Clash Royale', 'FIFA'],
  Deportes: ['Fútbol', 'NBA', 'UFC', 'Boxeo', 'NFL', 'MLB'],
  Educación: ['Programación', 'Matemáticas', 'Idiomas', 'Ciencia'],
  Noticias: ['Gaming', 'Tecnología', 'Mundo', 'Política'],
};

/** What the user types and chooses in the form of the create tab. */
export interface TabChoices {
  title: string;
  description: string;
  artist: string;
  category: string;
  subcategory: string;
  visibility: 'public' | 'private';
  commentsEnabled: boolean;
  downloadsEnabled: boolean;
}

export interface TabForm extends TabChoices {
  isShort: boolean;
  video: ChosenVideo | null;
  /** The address of a picture. */
  cover: string | null;
}

export const FIRST_CHOICES: TabChoices = {
  title: '',
  description: '',
  artist: '',
  category: MUSIC,
  subcategory: '',
  visibility: 'public',
  commentsEnabled: true,
  downloadsEnabled: true,
};

/** How long viewers will see the video, rounded up. Null while that isn't known. */
export function wholeSeconds(video: ChosenVideo | null): number | null {
  const seconds = secondsPlayed(video);
  return seconds === null ? null : Math.ceil(seconds);
}

/** The phrase that says what keeps the form from being published, if anything does. */
export function obstacleOf({ video, title, isShort }: TabForm): string | undefined {
  if (!video) return 'Selecciona un video para continuar.';
  if (title.trim().length < SHORTEST_TITLE) return 'Escribe un título de al menos 4 caracteres.';
  const seconds = secondsPlayed(video) ?? 0;
  const fitsShort = seconds > 0 && !isTooLongForShort(seconds * 1000);
  return isShort && !fitsShort ? 'El short debe durar entre 1 segundo y 3 minutos. Recórtalo en el editor.' : undefined;
}
