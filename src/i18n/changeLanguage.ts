import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { switchLanguage } from './instance';
import { normalizeLanguage } from './languages';
import { loadTexts } from './loadTexts';

const STORED_LANGUAGE = 'lang';

let latestChoice = 0;
let lastWrite: Promise<void> = Promise.resolve();

/**
 * Shows the app in another language and keeps the choice on the device. Fails when the language's texts cannot be had
 * (then nothing has changed) or when the choice cannot be kept (then it holds until the app is closed).
 */
export async function changeAppLanguage(tag: string): Promise<void> {
  const language = normalizeLanguage(tag);
  const choice = ++latestChoice;
  await loadTexts(language);
  if (choice !== latestChoice) return;
  await switchLanguage(language);

  // One write after the other, so that the last choice is the one that stays.
  const write = lastWrite.then(() => writeKey(STORED_LANGUAGE, language));
  lastWrite = write.catch(() => undefined);
  await write;
}

/** Shows the stored language again, at start. Whatever goes wrong, the app starts, in Spanish if need be. */
export async function restoreAppLanguage(): Promise<void> {
  const choiceAtStart = latestChoice;
  try {
    const language = normalizeLanguage(await readKey(STORED_LANGUAGE));
    await loadTexts(language);
    // Somebody may have chosen a language in the meantime.
    if (choiceAtStart === latestChoice) await switchLanguage(language);
  } catch {}
}
