/*
 * Tests the command chain of musicPlayer, and SongPlayback on top of it, against a scripted native
 * module. The kit reads the shared `device` on each call, so a test changes the module's answers
 * by assigning to `device` and finds the commands that arrived in its log. Time is faked: a
 * promise that waits for playSong has to be started first, then the clock moved with `pass`, and
 * only then awaited.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import type { MusicKit } from '@/platform/outside/musicKit';
import { pauseMusic, playMusicKitSong, previousMusic, seekMusic, setMusicQueue } from './musicPlayer';
import { SongPlayback } from './SongPlayback';

/** What the scripted module answers, and the commands it got. */
let device: { isPresent: boolean; status: string; state: string; time: number; failure?: Error; log: string[] };

/**
 * The time playSong takes, which is the window in which later commands can overtake a song.
 */
const START_MS = 100;
/**
 * Makes a kit method that logs its name and arguments, then sets the playback state if one is
 * given. A list is joined by commas, so setQueue(['2', '3'], '3') logs "queue 2,3 3".
 */
const command =
  (name: string, state?: string) =>
  async (...values: unknown[]) => {
    device.log.push([name, ...values].join(' '));
    device.state = state ?? device.state;
  };
const kit: MusicKit = {
  getAuthorizationStatus: async () => device.status,
  requestAuthorization: () => command('ask')().then(() => 'authorized'),
  getPlaybackState: async () => device.state,
  getPlaybackTime: async () => device.time,
  async playSong(id) {
    await new Promise((resolve) => setTimeout(resolve, START_MS));
    // Thrown before anything is logged, so a refused song leaves no entry.
    if (device.failure) throw device.failure;
    device.time = 0;
    await command('song', 'playing')(id);
    return true;
  },
  setQueue: command('queue'),
  play: command('play', 'playing'),
  pause: command('pause', 'paused'),
  stop: command('stop', 'stopped'),
  next: command('next'),
  previous: command('previous'),
  seek: command('seek'),
};
// `device` and `kit` are read only when musicKit is called. Vitest lifts this mock above the
// imports, where neither has a value yet.
vi.mock('@/platform/outside/musicKit', () => ({ musicKit: () => (device.isPresent ? kit : null) }));

/**
 * The async variant also lets promise callbacks run between timers, which the chained commands
 * depend on.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  vi.useFakeTimers();
  device = { isPresent: true, status: 'authorized', state: 'stopped', time: 0, log: [] };
});
// The command chain is module state that outlives a test, so whatever is still queued gets time to
// finish.
afterEach(() => pass(1000));

describe('the player', () => {
  // At 50 ms song 1 is already inside playSong, so it finishes at 100 ms and is then paused. Song
  // 2 is overtaken before its turn and never reaches the module. Song 3 is trimmed and plays.
  test('plays only the last of several songs, and silences one that had started', async () => {
    const first = playMusicKitSong('1');
    await pass(START_MS / 2);
    const answers = Promise.all([first, playMusicKitSong('2'), playMusicKitSong(' 3 ')]);
    await pass(2 * START_MS);
    expect(await answers).toEqual([false, false, true]);
    expect(device.log).toEqual(['song 1', 'pause', 'song 3']);
  });

  test('goes on in order after a failure, while a seek does not wait', async () => {
    device.failure = new Error('refused');
    // The expectation is attached at once, so that the rejection is already handled when it comes.
    const failed = expect(playMusicKitSong('1')).rejects.toThrow('refused');
    // Lets song 1 enter playSong. If the queue overtook it before that, it would resolve with
    // false instead of failing.
    await pass(0);
    void setMusicQueue(['2', '3'], '3');
    void previousMusic();
    await seekMusic(-5);
    await pass(START_MS);
    await failed;
    expect(device.log).toEqual(['seek 0', 'queue 2,3 3', 'previous']);
  });

  test('checks its input first, then that the module is there', async () => {
    device.isPresent = false;
    await expect(playMusicKitSong(' ')).rejects.toThrow('Se requiere el ID');
    await expect(seekMusic(Number.NaN)).rejects.toThrow('Posición de reproducción inválida.');
    await expect(pauseMusic()).rejects.toThrow('requiere un build de iOS');
  });
});

describe('a song', () => {
  // Opens song 7 and passes just the time playSong needs. Leaving is registered for the end of the
  // test, so the polling timer doesn't live on.
  async function open({ duration = 60, autoplay = true } = {}) {
    const onEnd = vi.fn();
    const playback = new SongPlayback({ songId: '7', duration, autoplay, onEnd });
    const leave = playback.activate();
    onTestFinished(leave);
    await pass(START_MS);
    return { playback, onEnd, leave, shown: playback.state.get };
  }

  test.each([
    [{ isPresent: false }, 'aún no está disponible en esta versión'],
    [{ status: 'denied' }, 'Permiso de Apple Music rechazado.'],
    [{ status: 'restricted' }, 'Apple Music no está autorizado.'],
    [{ failure: new Error('Sin suscripción') }, 'Sin suscripción'],
    [{ failure: new Error() }, 'No se pudo reproducir esta canción.'],
  ])('that cannot play says why: %j', async (facts, error) => {
    Object.assign(device, facts);
    const { playback, shown } = await open();
    // With an error shown, a press sends no command, which is why the log stays empty.
    await playback.togglePlay();
    expect(shown()).toMatchObject({ loading: false, isPlaying: false, error: expect.stringContaining(error) });
    expect(device.log).toEqual([]);
  });

  test('asks for access once, and waits paused without autoplay', async () => {
    device.status = 'notDetermined';
    const { shown } = await open({ autoplay: false });
    expect(device.log).toEqual(['ask', 'song 7', 'pause']);
    expect(shown()).toMatchObject({ loading: false, isPlaying: false, error: '' });
  });

  test('reports its own end once, and again after a seek', async () => {
    // Where the previous song has stopped.
    device.time = 200;
    const { playback, onEnd, shown } = await open();
    // For 60 seconds the end begins at 60 - 0.5 = 59.5, so 59.4 is still short of it.
    device.time = 59.4;
    await pass(500);
    expect([shown().position, onEnd.mock.calls.length]).toEqual([59.4, 0]);
    device.time = 59.5;
    await pass(2000);
    expect(onEnd).toHaveBeenCalledTimes(1);
    // The scripted seek leaves device.time at 59.5, so the next poll meets the end again, and the
    // seek has allowed a new report.
    await playback.seekTo(59.6);
    await pass(500);
    expect(onEnd).toHaveBeenCalledTimes(2);
  });

  test('pauses when its page is left; played on, it ends by stopping even without a length', async () => {
    const { playback, onEnd, leave } = await open({ duration: 0 });
    leave();
    await pass(1000);
    // The song has started before, so this activation doesn't load it again and "song 7" is logged
    // once.
    onTestFinished(playback.activate());
    await pass(0);
    await playback.togglePlay();
    // A poll has to see "playing" first: without a duration, only the step from playing to stopped
    // counts as the end.
    await pass(500);
    expect(device.log).toEqual(['song 7', 'pause', 'play']);
    expect(onEnd).not.toHaveBeenCalled();
    device.state = 'stopped';
    await pass(500);
    expect(onEnd).toHaveBeenCalledOnce();
  });
});
