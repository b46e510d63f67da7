// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { ScriptedPlayer } from '@/playback/own-player/scriptedPlayer';
import { renderHook } from '@/testing/renderHook';
import { eventually } from '../../../backend/testing/eventually';
import { useVideoLength } from './useVideoLength';

const player = new ScriptedPlayer();
vi.mock('@/platform/video/mediaPlayer', () => ({ createMediaPlayer: () => player }));

test('a length is told once, and the player that measured it is given up', async () => {
  const release = vi.spyOn(player, 'release');
  const tell = vi.fn();
  renderHook(useVideoLength, 'file:///a.mp4', tell);
  await eventually(() => expect(player.sources).toEqual(['file:///a.mp4']));
  expect(release).not.toHaveBeenCalled();

  player.emit('sourceLoad', { duration: 12.5 });
  player.emit('sourceLoad', { duration: 0 });
  player.emit('statusChange', { status: 'error' });
  expect(tell.mock.calls).toEqual([['file:///a.mp4', 12_500]]);
  expect(release).toHaveBeenCalled();
});
