import { untilIdle } from '@/platform/device/idle';
import { addKeyedTexts } from './instance';
import { APP_LANGUAGES, type LanguageCode } from './languages';
import { phrasesByText } from './recognise';
import { addTranslations, type Dictionary } from './texts';

type File = Promise<{ default: Dictionary }>;

/** Spanish and English are part of the app's start. Every other language is fetched: its phrases, added phrases and keys. */
const FILES: Record<Exclude<LanguageCode, 'es' | 'en'>, () => [File, File, File]> = {
  pt: () => [import('./phrases/pt.json'), import('./phrases/more.pt.json'), import('./keys/pt.json')],
  fr: () => [import('./phrases/fr.json'), import('./phrases/more.fr.json'), import('./keys/fr.json')],
  de: () => [import('./phrases/de.json'), import('./phrases/more.de.json'), import('./keys/de.json')],
  it: () => [import('./phrases/it.json'), import('./phrases/more.it.json'), import('./keys/it.json')],
  zh: () => [import('./phrases/zh.json'), import('./phrases/more.zh.json'), import('./keys/zh.json')],
  ja: () => [import('./phrases/ja.json'), import('./phrases/more.ja.json'), import('./keys/ja.json')],
  ko: () => [import('./phrases/ko.json'), import('./phrases/more.ko.json'), import('./keys/ko.json')],
  hi: () => [import('./phrases/hi.json'), import('./phrases/more.hi.json'), import('./keys/hi.json')],
  id: () => [import('./phrases/id.json'), import('./phrases/more.id.json'), import('./keys/id.json')],
  tr: () => [import('./phrases/tr.json'), import('./phrases/more.tr.json'), import('./keys/tr.json')],
};

/** Leaves the interface time to draw and to answer between two languages. */
const PAUSE_MS = 400;

const loads = new Map<LanguageCode, Promise<void>>();

/** Resolves when the language can be shown; rejects when its texts cannot be fetched now. */
export function loadTexts(language: LanguageCode): Promise<void> {
  const running = loads.get(language);
  if (running) return running;
  const load = fetchTexts(language);
  loads.set(language, load);
  load.catch(() => loads.delete(language));
  return load;
}

async function fetchTexts(language: LanguageCode): Promise<void> {
  if (language === 'es' || language === 'en') return;
  const [phrases, more, keys] = await Promise.all(FILES[language]());
  addTranslations(language, phrases.default, more.default);
  addKeyedTexts(language, keys.default);
}

/** Fetches the languages that are not shown, one after the other, so that texts in them are recognised too. */
export async function loadOtherTexts(): Promise<void> {
  for (const { code } of APP_LANGUAGES) {
    await untilIdle();
    // A language that fails now is fetched again when the user chooses it.
    await loadTexts(code).catch(() => undefined);
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    await untilIdle();
    phrasesByText(code);
  }
}
