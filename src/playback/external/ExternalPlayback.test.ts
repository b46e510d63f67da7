// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { getExternalContentItem, getExternalRecommendations } from '@/services/external/contentApi';
import { safetyPreferences } from '@/services/safety/safetyStore';
import { ExternalPlayback } from './ExternalPlayback';

vi.mock('@/services/external/contentApi', () => ({
  getExternalContentItem: vi.fn(),
  getExternalRecommendations: vi.fn(),
}));

const id = (letter: string) => `youtube:${letter.repeat(11)}`;
const video = (letter: string) => ({
  id: id(letter),
  source: 'youtube',
  creator: { id: `channel-${letter}` },
  isLive: letter === 'l',
});
const QUEUES: Record<string, string> = { a: 'lbc', b: 'adc', l: 'a' };
const settle = () => new Promise((resolve) => setTimeout(resolve));

const surroundings = { closeOwnPlayer: vi.fn(), showOnWatchScreen: vi.fn() };
let player: ExternalPlayback;
const state = () => player.state.get();

beforeEach(() => {
  vi.resetAllMocks();
  localStorage.clear();
  vi.mocked(getExternalContentItem).mockImplementation(async (asked) => video(asked.slice(-1)));
  vi.mocked(getExternalRecommendations).mockImplementation(async (item) => {
    const queue = [...(QUEUES[item.id.slice(-1)] ?? '')].map(video);
    return { sections: [{ id: item.id, title: 'Más', items: queue }], queue };
  });
  safetyPreferences.update({ ready: true, hiddenYouTubeChannels: [] });
  player = new ExternalPlayback(surroundings);
});

async function watch(letter: string) {
  player.open(id(letter));
  await settle();
  player.setVisible(true);
}

async function end() {
  player.onEnded();
  await settle();
  return state().item?.id.slice(-1);
}

test('an item is fetched once, however often it is opened', async () => {
  player.open(id('a'));
  player.open(id('a'));
  expect(surroundings.closeOwnPlayer).toHaveBeenCalledOnce();
  await settle();
  player.minimize();
  player.open(id('a'));
  expect(state()).toMatchObject({ item: video('a'), mode: 'full', loading: false, sections: [{ id: id('a') }] });
  expect(getExternalContentItem).toHaveBeenCalledOnce();
});

test('going back to the held item gives up the one on its way', async () => {
  await watch('a');
  player.open(id('b'));
  player.open(id('a'));
  await settle();
  expect(state()).toMatchObject({ item: video('a'), loading: false, recommendationsLoading: false });
});

test('a failed item leaves the previous one open, and can be tried again', async () => {
  await watch('a');
  vi.mocked(getExternalContentItem).mockRejectedValueOnce(new Error('offline'));
  await watch('b');
  expect(state()).toMatchObject({ item: video('a'), error: 'No se pudo cargar el video. Intenta de nuevo.' });
  player.open(id('b'), { retry: true });
  await settle();
  expect(state()).toMatchObject({ item: video('b'), error: null });
});

test('leaving before the first item has arrived closes the player', async () => {
  player.open(id('a'));
  player.minimize();
  await settle();
  expect(state()).toMatchObject({ item: null, mode: 'closed', loading: false });
});

test('auto-next goes through the growing queue without repeats, and stays minimised', async () => {
  await watch('a');
  player.setAutoNext(true);
  player.onEnded();
  expect(await end()).toBe('b');
  expect(state().autoplay).toBe(true);
  player.minimize();
  expect([await end(), await end(), await end()]).toEqual(['c', 'd', 'd']);
  expect(state()).toMatchObject({ mode: 'mini', notice: 'No hay más videos disponibles en esta selección.' });
  expect(surroundings.showOnWatchScreen.mock.calls).toEqual([[id('b')]]);
});

test('auto-next skips a channel that was hidden meanwhile', async () => {
  await watch('a');
  player.setAutoNext(true);
  safetyPreferences.update({ hiddenYouTubeChannels: ['channel-b'] });
  expect(await end()).toBe('c');
});

test.each([
  ['it is off', 'a', false, true],
  ['the player is out of sight', 'a', true, false],
  ['the item is live', 'l', true, true],
])('auto-next does nothing when %s', async (_, letter, autoNext, isVisible) => {
  await watch(letter);
  player.setAutoNext(autoNext);
  player.setVisible(isVisible);
  expect(await end()).toBe(letter);
});

test('the choice of auto-next outlives a start', async () => {
  player.setAutoNext(true);
  const later = new ExternalPlayback(surroundings);
  await later.restoreAutoNext();
  expect(later.state.get().autoNext).toBe(true);
});
