import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AppActivity } from '@/platform/device/appLifecycle';
import type { NetworkState } from '@/platform/device/networkState';
import { watchNetwork } from './networkWatch';

const ONLINE = { connected: true, reachable: true };
const OFFLINE = { connected: true, reachable: false };
const UNKNOWN = { connected: true, reachable: null };

const device = vi.hoisted(() => ({
  network: {} as NetworkState,
  /** What a new check answers at once: the network, or on an iPhone that it doesn't know yet. */
  newCheck: null as NetworkState | null,
  activity: 'active' as AppActivity,
  reportNetwork: (_: NetworkState) => {},
  reportActivity: (_: AppActivity) => {},
}));

vi.mock('@/platform/device/networkState', () => ({
  readNetworkState: async () => device.network,
  checkNetworkAnew: async () => device.newCheck ?? device.network,
  onNetworkChange: (listener: typeof device.reportNetwork) => {
    device.reportNetwork = listener;
    return () => undefined;
  },
}));
vi.mock('@/platform/device/appLifecycle', () => ({
  appActivity: () => device.activity,
  onAppActivity: (listener: typeof device.reportActivity) => {
    device.reportActivity = listener;
    return () => undefined;
  },
}));

const told: string[] = [];
let stop: () => void;

beforeEach(async () => {
  vi.useFakeTimers();
  told.length = 0;
  Object.assign(device, { network: ONLINE, newCheck: null, activity: 'active' });
  stop = watchNetwork({ onLoss: () => told.push('loss'), onReturn: () => told.push('return') });
  await vi.advanceTimersByTimeAsync(0);
});
afterEach(() => {
  stop();
  vi.useRealTimers();
});

async function network(state: NetworkState, lasts: number) {
  device.network = state;
  device.reportNetwork(state);
  await vi.advanceTimersByTimeAsync(lasts);
}

async function app(activity: AppActivity) {
  device.activity = activity;
  device.reportActivity(activity);
  await vi.advanceTimersByTimeAsync(0);
}

test('a short loss is nobody’s business, a lasting one is told once, and so is the return', async () => {
  await network(OFFLINE, 1999);
  await network(ONLINE, 5000);
  await network(OFFLINE, 1999);
  await network(UNKNOWN, 5000);
  expect(told).toEqual([]);
  await network(OFFLINE, 2000);
  await network(OFFLINE, 5000);
  await network(UNKNOWN, 0);
  expect(told).toEqual(['loss']);
  await network(ONLINE, 0);
  await network(ONLINE, 0);
  expect(told).toEqual(['loss', 'return']);
});

test('nothing is told while the app is not in front; coming back it looks anew', async () => {
  await network(OFFLINE, 1999);
  await app('background');
  await network(OFFLINE, 5000);
  expect(told).toEqual([]);
  await app('active');
  await vi.advanceTimersByTimeAsync(2000);
  expect(told).toEqual(['loss']);
  await app('background');
  await network(ONLINE, 5000);
  expect(told).toEqual(['loss']);
  await app('active');
  expect(told).toEqual(['loss', 'return']);
});

test('an iPhone’s first answer doesn’t count twice: a loss is told once a second check has failed too', async () => {
  device.newCheck = UNKNOWN;
  await network(OFFLINE, 5000);
  await network(ONLINE, 0);
  await network(OFFLINE, 5000);
  expect(told).toEqual([]);
  await network(OFFLINE, 0);
  expect(told).toEqual(['loss']);
});
