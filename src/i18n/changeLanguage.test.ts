import { beforeEach, expect, test, vi } from 'vitest';
import { changeAppLanguage, restoreAppLanguage } from './changeLanguage';
import { currentLanguage, switchLanguage } from './instance';
import type { LanguageCode } from './languages';

const device = vi.hoisted(() => ({
  stored: null as string | null,
  read: Promise.resolve(),
  texts: {} as Record<string, Promise<void>>,
  writes: [] as (() => void)[],
}));

vi.mock('@/platform/device/keyValueStore', () => ({
  readKey: () => device.read.then(() => device.stored),
  // Every write waits until the test lets it end.
  writeKey: (_: string, value: string) =>
    new Promise<void>((done) => {
      device.writes.push(() => {
        device.stored = value;
        done();
      });
    }),
}));
vi.mock('./loadTexts', () => ({ loadTexts: (language: LanguageCode) => device.texts[language] ?? Promise.resolve() }));

const settle = () => new Promise((done) => setTimeout(done));

beforeEach(() => {
  Object.assign(device, { stored: null, read: Promise.resolve(), texts: {}, writes: [] });
  switchLanguage('es');
});

test.each([
  [null, 'es'],
  ['pt_BR', 'pt'],
  ['klingon', 'es'],
])('a stored %j starts the app in %s', async (stored, language) => {
  device.stored = stored;
  await restoreAppLanguage();
  expect(currentLanguage()).toBe(language);
});

test('a failed read leaves the language as it is', async () => {
  device.read = Promise.reject(new Error('locked'));
  await restoreAppLanguage();
  expect(currentLanguage()).toBe('es');
});

test('a stored language whose texts fail to load is shown as soon as they can be had', async () => {
  vi.useFakeTimers();
  device.stored = 'fr';
  device.texts = { fr: Promise.reject(new Error('offline')) };
  await restoreAppLanguage();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(currentLanguage()).toBe('es');
  device.texts = {};
  await vi.advanceTimersByTimeAsync(30_000);
  expect(currentLanguage()).toBe('fr');
  vi.useRealTimers();
});

test('a choice made while the stored language is still being read stays', async () => {
  device.stored = 'fr';
  const reading = Promise.withResolvers<void>();
  device.read = reading.promise;
  const restored = restoreAppLanguage();
  const chosen = changeAppLanguage('ko');
  await settle();
  reading.resolve();
  await restored;
  device.writes.shift()?.();
  await chosen;
  expect([currentLanguage(), device.stored]).toEqual(['ko', 'ko']);
});

test('writes wait for each other, so the last choice is the one that stays', async () => {
  const first = changeAppLanguage('fr');
  await settle();
  const second = changeAppLanguage('de');
  await settle();
  expect(device.writes).toHaveLength(1);
  device.writes.shift()?.();
  await first;
  await settle();
  device.writes.shift()?.();
  await second;
  expect([currentLanguage(), device.stored]).toEqual(['de', 'de']);
});

test('texts that arrive after another choice do not bring their language back', async () => {
  const slow = Promise.withResolvers<void>();
  device.texts = { ja: slow.promise };
  const first = changeAppLanguage('ja');
  const second = changeAppLanguage('en');
  await settle();
  device.writes.shift()?.();
  await second;
  slow.resolve();
  await first;
  expect([currentLanguage(), device.stored]).toEqual(['en', 'en']);
});

test('a language whose texts cannot be had changes nothing', async () => {
  device.texts = { tr: Promise.reject(new Error('offline')) };
  await expect(changeAppLanguage('tr')).rejects.toThrow('offline');
  expect([currentLanguage(), device.writes.length]).toEqual(['es', 0]);
});
