import { normalizeTag } from './hashtags';

export interface CategorySuggestion {
  category: string;
  subcategory: string;
}

/** For which hashtags the publish page suggests a category. Of two that fit equally well, it takes the upper one. */
const TAGS_BY_SUBCATEGORY: readonly [category: string, subcategory: string, tags: readonly string[]][] = [
  ['Música', 'Reggaeton', ['reggaeton', 'regueton', 'perreo']],
  ['Música', 'Bachata', ['bachata', 'dorianvallesur', 'aventura']],
  ['Música', 'Trap', ['trap', 'traplatino']],
  ['Música', 'Cumbia', ['cumbia']],
  ['Música', 'Salsa', ['salsa', 'salsamusical']],
  ['Música', 'Pop', ['pop', 'popmusic']],
  ['Música', 'Rap', ['rap', 'hiphop']],
  ['Música', 'Corridos', ['corridos', 'corridostumbados']],
  ['Gaming', 'Fortnite', ['fortnite', 'fortniteclips']],
  ['Gaming', 'Warzone', ['warzone', 'codwarzone']],
  ['Gaming', 'Minecraft', ['minecraft']],
  ['Gaming', 'Roblox', ['roblox']],
  ['Gaming', 'GTA', ['gta', 'gta5', 'gta6', 'grandtheftauto']],
  ['Gaming', 'Free Fire', ['freefire']],
  ['Gaming', 'Clash Royale', ['clashroyale']],
  ['Gaming', 'FIFA', ['fifa', 'eafc', 'eafc26']],
  ['Deportes', 'Fútbol', ['futbol', 'football', 'soccer', 'laliga', 'championsleague']],
  ['Deportes', 'NBA', ['nba', 'basketball', 'baloncesto']],
  ['Deportes', 'NFL', ['nfl']],
  ['Deportes', 'UFC', ['ufc', 'mma']],
  ['Deportes', 'Boxeo', ['boxeo', 'boxing']],
  ['Deportes', 'MLB', ['mlb', 'baseball', 'beisbol']],
  ['Educación', 'Programación', ['programacion', 'coding', 'javascript', 'typescript', 'python', 'reactnative']],
  ['Educación', 'Matemáticas', ['matematicas', 'math', 'algebra']],
  ['Educación', 'Idiomas', ['idiomas', 'ingles', 'learnenglish']],
  ['Educación', 'Ciencia', ['ciencia', 'science', 'fisica', 'quimica']],
  ['Noticias', 'Tecnología', ['tecnologia', 'technews', 'noticiastech']],
  ['Noticias', 'Mundo', ['noticias', 'noticiasdelmundo', 'worldnews']],
  ['Noticias', 'Política', ['politica', 'noticiaspoliticas']],
];

/** The category that most of the hashtags belong to. */
export function getCategorySuggestion(hashtags: readonly string[]): CategorySuggestion | null {
  const given = hashtags.map(normalizeTag);
  let best: CategorySuggestion | null = null;
  let most = 0;
  for (const [category, subcategory, tags] of TAGS_BY_SUBCATEGORY) {
    const fitting = given.filter((tag) => tags.includes(tag)).length;
    if (fitting <= most) continue;
    most = fitting;
    best = { category, subcategory };
  }
  return best;
}
