export interface Person {
  /** Also the name of the portrait. */
  readonly uid: string;
  readonly username: string;
  readonly name: string;
  readonly bio: string;
  readonly country: string;
  readonly banner: string;
  readonly category: string;
  readonly interests: readonly string[];
  readonly topics: readonly string[];
  readonly follows: readonly string[];
  readonly joinedDaysAgo: number;
  readonly verified?: boolean;
  /** Somebody seen 0 hours ago is online. */
  readonly seenHoursAgo: number;
}

/** Whoever tries the demo is Álex. */
export const DEMO_UID = 'alex';

export const PEOPLE: readonly Person[] = [
  {
    uid: DEMO_UID,
    username: 'alex.rivera',
    name: 'Álex Rivera',
    bio: 'Guitarra, juegos indie y demasiado café ☕ Aprendiendo a producir mis primeras canciones.',
    country: 'México',
    banner: 'banner-waves',
    category: 'Música',
    interests: ['music', 'gaming', 'technology'],
    topics: ['pop', 'salsa', 'roblox'],
    follows: ['nia', 'teo', 'vera', 'iker', 'lola'],
    joinedDaysAgo: 64,
    seenHoursAgo: 0.1,
  },
  {
    uid: 'nia',
    username: 'nia.beats',
    name: 'Nia Duarte',
    bio: 'Hago beats con un pad, una ventana abierta y mucha paciencia 🎧 Colaboraciones por mensaje.',
    country: 'República Dominicana',
    banner: 'banner-stage',
    category: 'Música',
    interests: ['music', 'art'],
    topics: ['trap', 'rap', 'bachata'],
    follows: ['vera', 'bruno', 'maya', 'dario', DEMO_UID],
    joinedDaysAgo: 412,
    seenHoursAgo: 0,
    verified: true,
  },
  {
    uid: 'teo',
    username: 'teo.gg',
    name: 'Teo Vidal',
    bio: 'Récords, retos absurdos y partidas que casi salen bien. Juego todas las noches 🎮',
    country: 'Argentina',
    banner: 'banner-pixels',
    category: 'Gaming',
    interests: ['gaming', 'comedy', 'trending'],
    topics: ['fortnite', 'roblox', 'gta'],
    follows: ['iker', 'lola', 'dario', 'nia'],
    joinedDaysAgo: 530,
    seenHoursAgo: 0,
    verified: true,
  },
  {
    uid: 'lola',
    username: 'lola.cozy',
    name: 'Lola Méndez',
    bio: 'Juegos tranquilos, plantas y listas de reproducción para domingos de lluvia 🌧️',
    country: 'España',
    banner: 'banner-forest',
    category: 'Gaming',
    interests: ['gaming', 'nature', 'pets'],
    topics: ['minecraft', 'pop'],
    follows: ['bruno', 'vera', 'iker', 'sol', 'nia', DEMO_UID],
    joinedDaysAgo: 298,
    seenHoursAgo: 0.7,
  },
  {
    uid: 'iker',
    username: 'ikerdev',
    name: 'Iker Sanz',
    bio: 'Programo juegos pequeños y enseño cómo. Si lo entiende mi abuela, lo publico 🕹️',
    country: 'España',
    banner: 'banner-shapes',
    category: 'Gaming',
    interests: ['technology', 'gaming', 'education'],
    topics: ['minecraft', 'roblox'],
    follows: ['teo', 'sol', 'maya', 'nia'],
    joinedDaysAgo: 377,
    seenHoursAgo: 0,
  },
  {
    uid: 'maya',
    username: 'mayabrooks',
    name: 'Maya Brooks',
    bio: 'Synths, old drum machines and the occasional game night. English y un poquito de español ✨',
    country: 'Estados Unidos',
    banner: 'banner-stage',
    category: 'Música',
    interests: ['music', 'technology', 'gaming'],
    topics: ['pop', 'rap', 'fortnite'],
    follows: ['nia', 'vera', 'bruno', 'iker', 'teo'],
    joinedDaysAgo: 205,
    seenHoursAgo: 6,
  },
  {
    uid: 'bruno',
    username: 'vinilo.bruno',
    name: 'Bruno Paz',
    bio: 'Un vinilo al día desde 2019. Salsa, boleros y todo lo que cruje un poco 📀',
    country: 'Uruguay',
    banner: 'banner-waves',
    category: 'Música',
    interests: ['music', 'reading', 'food'],
    topics: ['salsa', 'bachata', 'pop'],
    follows: ['nia', 'vera', 'maya', 'lola'],
    joinedDaysAgo: 468,
    seenHoursAgo: 3,
  },
  {
    uid: 'vera',
    username: 'vera.teclas',
    name: 'Vera Lagos',
    bio: 'Piano para quien nunca tuvo clases. Partituras gratis y bandas sonoras de juegos 🎹',
    country: 'Chile',
    banner: 'banner-shapes',
    category: 'Música',
    interests: ['music', 'education', 'gaming'],
    topics: ['pop', 'reggaeton'],
    follows: ['nia', 'bruno', 'sol', 'maya', 'iker', DEMO_UID],
    joinedDaysAgo: 350,
    seenHoursAgo: 1,
    verified: true,
  },
  {
    uid: 'dario',
    username: 'dario.toques',
    name: 'Darío Luna',
    bio: 'Fútbol de barrio y reguetón. Un toque más que ayer ⚽',
    country: 'Colombia',
    banner: 'banner-pixels',
    category: 'Deportes',
    interests: ['sports', 'music', 'trending'],
    topics: ['football', 'reggaeton', 'fifa'],
    follows: ['teo', 'nia', 'lola'],
    joinedDaysAgo: 141,
    seenHoursAgo: 2,
  },
  {
    uid: 'sol',
    username: 'sol.curiosa',
    name: 'Sol Herrera',
    bio: 'Ciencia en un minuto, con dibujos. Maestra de secundaria y fan de los planetas 🪐',
    country: 'México',
    banner: 'banner-forest',
    category: 'Educación',
    interests: ['education', 'technology', 'nature'],
    topics: ['minecraft'],
    follows: ['iker', 'vera', 'lola', 'teo', DEMO_UID],
    joinedDaysAgo: 253,
    seenHoursAgo: 14,
  },
];

export function emailOf(uid: string): string {
  return `${uid}@korvex.example`;
}
