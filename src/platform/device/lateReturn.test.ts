import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { onLateReturn } from './lateReturn';

const device = vi.hoisted(() => ({ activity: 'active', look: () => {}, connect: (_: { connected: boolean }) => {} }));

vi.mock('./appLifecycle', () => ({
  appActivity: () => device.activity,
  onAppActivity: (listener: () => void) => {
    device.look = listener;
    return () => undefined;
  },
}));
vi.mock('./networkState', () => ({
  onNetworkChange: (listener: typeof device.connect) => {
    device.connect = listener;
    return () => undefined;
  },
}));

const MINUTE = 60_000;
const act = vi.fn();
let stop: () => void;

beforeEach(() => {
  vi.useFakeTimers();
  act.mockClear();
  stop = onLateReturn(act);
  vi.advanceTimersByTime(30 * MINUTE);
});
afterEach(() => {
  stop();
  vi.useRealTimers();
});

function turn(activity: 'active' | 'background'): void {
  device.activity = activity;
  device.look();
}

function leaveFor(minutes: number): void {
  turn('background');
  vi.advanceTimersByTime(minutes * MINUTE);
  turn('active');
}

function sleepFor(minutes: number): void {
  vi.setSystemTime(Date.now() + minutes * MINUTE);
  vi.advanceTimersByTime(MINUTE);
}

test.each<[string, number, () => void]>([
  ['a look at another app', 0, () => leaveFor(5)],
  ['a night in the background', 1, () => leaveFor(480)],
  ['a night on a laptop that sleeps with the app in front', 1, () => sleepFor(480)],
])('%s counts %i times', (_, times, absence) => {
  absence();
  vi.advanceTimersByTime(30 * MINUTE);
  expect(act).toHaveBeenCalledTimes(times);
});

test('who returns without a connection has returned once it is back', () => {
  device.connect({ connected: false });
  leaveFor(480);
  expect(act).not.toHaveBeenCalled();
  device.connect({ connected: true });
  expect(act).toHaveBeenCalledTimes(1);
});
