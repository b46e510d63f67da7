import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { CameraHandle } from '@/platform/media/CameraFeed';
import { type CameraSettings, changedSettings, openingSettings, pageForCapture } from './cameraSettings';
import { Shutter } from './Shutter';

const askForMicrophone = vi.hoisted(() => vi.fn());
vi.mock('@/platform/media/cameraAccess', () => ({ microphonePermission: { ask: askForMicrophone } }));

const settings = (change: Partial<CameraSettings>) => changedSettings(openingSettings(undefined), change);
const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

function setUp() {
  const recording = Promise.withResolvers<string>();
  const camera = {
    takePicture: vi.fn(async (): Promise<string | undefined> => 'photo'),
    record: vi.fn((limit: number) => {
      setTimeout(() => recording.resolve('clip'), limit * 1000);
      return recording.promise;
    }),
    stopRecording: vi.fn(() => recording.resolve('clip')),
  };
  const pages: unknown[] = [];
  const alerts: string[] = [];
  const shutter = new Shutter({
    onCapture: (uri, used) => pages.push(pageForCapture(used, uri)),
    onFailure: (_title, message) => alerts.push(message),
  });
  shutter.attach(camera);
  return { shutter, camera, pages, alerts };
}

beforeEach(() => {
  vi.useFakeTimers();
  askForMicrophone.mockResolvedValue(true);
});
afterEach(() => vi.useRealTimers());

test.each<[Partial<CameraSettings>, number, string, object]>([
  [{ duration: 600 }, 600, '/video-editor', { video: 'clip', contentType: 'video', film: 'clip' }],
  [{ duration: 600, mode: 'short' }, 180, '/video-editor', { video: 'clip', contentType: 'short', film: 'clip' }],
  [{ duration: 60, mode: 'story', storyType: 'video' }, 15, '/stories/create', { uri: 'clip', type: 'video' }],
  [{ timer: 10, mode: 'story' }, 0, '/stories/create', { uri: 'photo', type: 'image' }],
  [{ timer: 10, mode: 'photo' }, 0, '/create/post', { uri: 'photo', mode: 'photos' }],
])('%j ends after %d s and leads to %s', async (change, seconds, pathname, params) => {
  const { shutter, camera, pages } = setUp();
  shutter.press(settings(change));
  await wait(seconds);
  expect(camera.record.mock.calls).toEqual(seconds > 0 ? [[seconds]] : []);
  expect(pages).toEqual([{ pathname, params }]);
  expect(shutter.state.get().phase).toBe('idle');
});

test('a timer counts down, the clock counts up, and two stops end one recording', async () => {
  const { shutter, camera, pages } = setUp();
  const shown: string[] = [];
  shutter.press(settings({ timer: 3 }));
  for (let second = 0; second < 5; second++, await wait(1)) shown.push(Object.values(shutter.state.get()).join(' '));
  expect(shown).toEqual(['counting 3', 'counting 2', 'counting 1', 'recording 0', 'recording 1']);
  shutter.press(settings({}));
  shutter.press(settings({}));
  await wait(0);
  expect(camera.stopRecording).toHaveBeenCalledOnce();
  expect(pages).toHaveLength(1);
});

test.each<[string, number, (shutter: Shutter) => void]>([
  ['a second press cancels the countdown', 3, (shutter) => shutter.press(settings({}))],
  ['the camera goes during the countdown', 3, (shutter) => shutter.attach(null)],
])('nothing is recorded when %s', async (_name, timer, interrupt) => {
  const { shutter, camera } = setUp();
  shutter.press(settings({ timer }));
  interrupt(shutter);
  await wait(5);
  expect(camera.record).not.toHaveBeenCalled();
  expect(shutter.state.get().phase).toBe('idle');
});

test.each<[string, number, string[], (shutter: Shutter, camera: CameraHandle) => void]>([
  ['comes back', 1, [], (shutter, camera) => shutter.attach(camera)],
  [
    'comes back after the page was left',
    0,
    [],
    (shutter, camera) => {
      shutter.stop();
      shutter.attach(camera);
    },
  ],
  ['stays away', 0, ['No se pudo grabar el video.'], () => {}],
])('a camera that went while the microphone was asked for %s', async (_name, recordings, told, goOn) => {
  const { shutter, camera, alerts } = setUp();
  shutter.press(settings({}));
  shutter.attach(null);
  await wait(3);
  goOn(shutter, camera);
  await wait(20);
  expect(camera.record).toHaveBeenCalledTimes(recordings);
  expect(alerts).toEqual(told);
  expect(shutter.state.get().phase).toBe('idle');
});

test('each failure is told, and leaves the shutter usable', async () => {
  const { shutter, camera, pages, alerts } = setUp();
  askForMicrophone.mockResolvedValueOnce(false);
  camera.record.mockRejectedValueOnce(new Error('full'));
  camera.takePicture.mockResolvedValueOnce(undefined);
  for (const mode of ['video', 'video', 'photo', 'photo'] as const) {
    shutter.press(settings({ mode }));
    await wait(0);
  }
  expect(alerts).toEqual([
    'Permite el acceso al micrófono para grabar con sonido.',
    'No se pudo grabar el video.',
    'No se pudo capturar la foto.',
  ]);
  expect(pages).toHaveLength(1);
});

test('a camera that never delivers its recording does not hold the screen', async () => {
  const { shutter, camera, alerts } = setUp();
  camera.record.mockReturnValueOnce(new Promise(() => {}));
  shutter.press(settings({}));
  await wait(1);
  shutter.stop();
  await wait(30);
  expect(alerts).toEqual(['No se pudo grabar el video.']);
  expect(shutter.state.get().phase).toBe('idle');
});

test('turning to the front puts the torch out for good', () => {
  const front = changedSettings(settings({ torch: true }), { facing: 'front' });
  expect(changedSettings(front, { facing: 'back' }).torch).toBe(false);
});
