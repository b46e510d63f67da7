// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { activateAudioSession } from '@/platform/video/audioSession';
import { renderHook } from '@/testing/renderHook';
import { useVideoAudioSession } from './audioSession';
import { ScriptedPlayer } from './own-player/scriptedPlayer';

vi.mock('@/platform/video/audioSession', () => ({
  setVideoAudioMode: async () => undefined,
  activateAudioSession: vi.fn(async () => undefined),
}));

test('coming back to a paused video leaves the sound to other apps', async () => {
  const [paused, playing] = [new ScriptedPlayer(), new ScriptedPlayer()];
  await playing.play();
  const page = renderHook(useVideoAudioSession, paused);
  await expect.poll(() => paused.staysActiveInBackground).toBe(true);
  expect(activateAudioSession).not.toHaveBeenCalled();
  page.rerender(playing);
  await expect.poll(() => vi.mocked(activateAudioSession).mock.calls).toHaveLength(1);
});
