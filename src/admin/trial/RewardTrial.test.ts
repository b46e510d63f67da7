import { beforeEach, expect, test, vi } from 'vitest';
import type { Fields } from '@/records/fields';
import { eventually } from '../../../backend/testing/eventually';
import { RewardTrial } from './RewardTrial';

const { server, showAd, device, writeKey } = vi.hoisted(() => ({
  server: vi.fn<(request: Fields) => Promise<Fields>>(),
  showAd: vi.fn<(unit: string, onEarned: () => void) => Promise<boolean>>(),
  device: new Map<string, string>(),
  writeKey: vi.fn(),
}));
vi.mock('../adminRequest', () => ({
  adminRequest: (request: Fields, read?: (answer: Fields) => unknown) => server(request).then(read),
}));
vi.mock('@/services/session', () => ({ requireSameUser: () => {} }));
vi.mock('@/platform/ads/rewardedAd', () => ({ showRewardedTrial: showAd }));
vi.mock('@/platform/device/keyValueStore', () => ({
  readKey: async (key: string) => device.get(key) ?? null,
  removeKey: async (key: string) => device.delete(key),
  writeKey,
}));

const KEY = 'korvex.admin-test-receipt.rita';
/** The code with which the next request of an operation fails. */
const refusals = new Map<unknown, string>();
const sent = (op: string) => server.mock.calls.flat().filter((request) => request.op === op);

beforeEach(() => {
  vi.resetAllMocks();
  device.clear();
  writeKey.mockImplementation(async (key, value) => device.set(key, value));
  server.mockImplementation(async ({ op }) => {
    const code = refusals.get(op);
    if (refusals.delete(op)) throw new Error(code);
    return { sessionId: 's1', adUnitId: 'unit', wallet: { balance: 0, progress: op === 'rewardComplete' ? 1 : 0 } };
  });
  showAd.mockImplementation(async (_, onEarned) => {
    onEarned();
    return true;
  });
});

async function openTrial() {
  const trial = new RewardTrial('rita');
  const close = trial.open();
  await eventually(() => expect(trial.state.get().wallet).not.toBeNull());
  return { trial, close };
}

test('a reward that the device refuses to store is still pending, and is recorded under the same id', async () => {
  writeKey.mockRejectedValue(new Error('full'));
  refusals.set('rewardComplete', 'unavailable');
  const { trial } = await openTrial();
  await trial.attempt();
  expect(trial.state.get().message).toContain('La recompensa está pendiente');
  await trial.attempt();
  expect(trial.state.get()).toMatchObject({ receipt: null, wallet: { progress: 1 } });
  const [first, second] = sent('rewardComplete');
  expect(second).toEqual(first);
  expect(showAd).toHaveBeenCalledOnce();
  expect(sent('rewardCancel')).toEqual([]);
});

test('a start that failed repeats its id; the attempt after it has a new one', async () => {
  refusals.set('rewardStart', 'functions/resource-exhausted');
  const { trial } = await openTrial();
  await trial.attempt();
  expect(trial.state.get().message).toBe('Se alcanzó el límite diario de pruebas.');
  await trial.attempt();
  await trial.attempt();
  const [failed, retried, next] = sent('rewardStart');
  expect(retried).toEqual(failed);
  expect(next).not.toEqual(failed);
});

test.each([
  ['El anuncio se cerró', () => Promise.resolve(false)],
  ['No hay un anuncio', () => Promise.reject(new Error('ADS_LOAD_TIMEOUT'))],
])('"%s": the attempt is cancelled', async (message, ad) => {
  showAd.mockImplementation(ad);
  const { trial } = await openTrial();
  await trial.attempt();
  expect(trial.state.get().message).toContain(message);
  expect(sent('rewardCancel')).toMatchObject([{ sessionId: 's1' }]);
  expect(sent('rewardComplete')).toEqual([]);
});

test('no ad follows a start that is answered after the section has closed', async () => {
  const { trial, close } = await openTrial();
  const attempt = trial.attempt();
  close();
  await attempt;
  expect(showAd).not.toHaveBeenCalled();
  expect(sent('rewardCancel')).toHaveLength(1);
});

test.each([
  ['{not json', false],
  ['{"sessionId":1}', true],
])('the stored value %s is no receipt; it stays stored: %s', async (stored, stays) => {
  device.set(KEY, stored);
  const { trial } = await openTrial();
  expect(trial.state.get().receipt).toBeNull();
  expect(device.has(KEY)).toBe(stays);
});
