import { addKeyedTexts } from './instance';
import { APP_LANGUAGES, type LanguageCode } from './languages';
import { addTranslations, type Dictionary } from './texts';

type JsonFile<T> = Promise<{ default: T }>;
type TextFiles = [phrases: JsonFile<readonly string[]>, more: JsonFile<Dictionary>, keys: JsonFile<Dictionary>];

/**
 * Spanish and English are part of the app's start; every other language is fetched. To add one, write its three files
 * like their English neighbours and name them here:
 *
 *   pt: () => [import('./phrases/pt.json'), import('./phrases/more.pt.json'), import('./keys/pt.json')],
 *
 * A language that is not named here shows the English texts.
 */
const textFiles: Partial<Record<LanguageCode, () => TextFiles>> = {};

const loads = new Map<LanguageCode, Promise<void>>();

/** Settles when the language can be shown; fails when its texts cannot be had now. */
export function loadTexts(language: LanguageCode): Promise<void> {
  const running = loads.get(language);
  if (running) return running;
  const load = fetchTexts(language);
  loads.set(language, load);
  load.catch(() => loads.delete(language));
  return load;
}

async function fetchTexts(language: LanguageCode): Promise<void> {
  const files = textFiles[language]?.();
  if (!files) return;
  const [phrases, more, keys] = await Promise.all(files);
  addTranslations(language, phrases.default, more.default);
  addKeyedTexts(language, keys.default);
}

/** Fetches the languages that are not shown, one after the other, so that texts in them are recognised too. */
export async function loadOtherTexts(): Promise<void> {
  // What cannot be had now is asked for again when somebody chooses that language.
  for (const { code } of APP_LANGUAGES) await loadTexts(code).catch(() => undefined);
}
