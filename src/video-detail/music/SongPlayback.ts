import { Store } from '@/state/Store';
import {
  getMusicAuthorizationStatus,
  getMusicPlaybackState,
  getMusicPlaybackTime,
  isMusicKitAvailable,
  pauseMusic,
  playMusic,
  playMusicKitSong,
  requestMusicAuthorization,
  seekMusic,
} from './musicPlayer';

const POLL_MS = 500;
/** In seconds. The last poll of a song comes this much before its end at most. */
const END_MARGIN = 0.5;
const NO_MODULE = 'La reproducción dentro de Korvex aún no está disponible en esta versión para tu dispositivo.';

/** A failed command needs no message: the next poll corrects what is shown. */
export const ignoreFailure = () => undefined;

interface Song {
  songId: string;
  /** In seconds; 0 when unknown. */
  duration: number;
  autoplay: boolean;
  onEnd: () => void;
}

/** Plays one song and follows it. The native module sends no events, so it is polled. */
export class SongPlayback {
  readonly state = new Store({ loading: true, error: '', isPlaying: false, position: 0 });
  readonly #song: Song;
  #isActive = false;
  #hasStarted = false;
  #isBusy = false;
  #isPolling = false;
  #isEndReported = false;
  /** Counts the seeks, so that a poll from before one doesn't throw the slider back. */
  #seeks = 0;
  #polledState = 'unknown';

  constructor(song: Song) {
    this.#song = song;
  }

  /** The song is loading, or a press of play or pause is being carried out. */
  get isBusy(): boolean {
    return this.#isBusy;
  }

  /** Call it while the song's page is in front. The returned function pauses the song. */
  activate(): () => void {
    this.#isActive = true;
    if (!isMusicKitAvailable()) {
      this.state.update({ loading: false, error: NO_MODULE });
      return () => {};
    }
    if (!this.#hasStarted) void this.#command(() => this.#load());
    const timer = setInterval(() => this.#poll(), POLL_MS);
    void this.#poll();
    return () => {
      clearInterval(timer);
      this.#isActive = false;
      this.#isEndReported = true;
      pauseMusic().catch(ignoreFailure);
    };
  }

  readonly togglePlay = (): Promise<void> =>
    this.#command(async () => {
      const { isPlaying, error } = this.state.get();
      if (error) return;
      if (!isPlaying) this.#isEndReported = false;
      await (isPlaying ? pauseMusic() : playMusic());
      if (this.#isActive) this.state.update({ isPlaying: !isPlaying });
    });

  readonly seekTo = async (seconds: number): Promise<void> => {
    this.#seeks += 1;
    this.state.update({ position: Math.max(0, seconds) });
    await seekMusic(seconds).then(() => {
      this.#isEndReported = false;
    }, ignoreFailure);
  };

  async #command(work: () => Promise<void>): Promise<void> {
    if (this.#isBusy) return;
    this.#isBusy = true;
    await work().catch(ignoreFailure);
    this.#isBusy = false;
  }

  async #load(): Promise<void> {
    this.state.update({ loading: true, error: '', position: 0 });
    try {
      await requireAuthorization();
      if (!this.#isActive) return;
      await playMusicKitSong(this.#song.songId);
      if (!this.#isActive) return;
      this.#hasStarted = true;
      this.#isEndReported = false;
      if (!this.#song.autoplay) await pauseMusic();
      this.state.update({ isPlaying: (await getMusicPlaybackState()) === 'playing', loading: false });
    } catch (failure) {
      const error = (failure instanceof Error && failure.message) || 'No se pudo reproducir esta canción.';
      if (this.#isActive) this.state.update({ isPlaying: false, loading: false, error });
    }
  }

  async #poll(): Promise<void> {
    // Until this song has started, the module still tells of the previous one, whose end is not this song's.
    if (!this.#hasStarted || this.#isPolling || this.state.get().error) return;
    this.#isPolling = true;
    const seeks = this.#seeks;
    const answer = await Promise.all([getMusicPlaybackTime(), getMusicPlaybackState()]).catch(ignoreFailure);
    this.#isPolling = false;
    if (answer && this.#isActive && seeks === this.#seeks) this.#follow(...answer);
  }

  #follow(time: number, state: string): void {
    const { duration, onEnd } = this.#song;
    const hasStopped = this.#polledState === 'playing' && state === 'stopped';
    const hasEnded = hasStopped || (duration > 0 && time >= duration - END_MARGIN);
    this.#polledState = state;
    this.state.update({ position: Math.max(0, time), isPlaying: state === 'playing' });
    if (!hasEnded || this.#isEndReported) return;
    this.#isEndReported = true;
    onEnd();
  }
}

async function requireAuthorization(): Promise<void> {
  const known = await getMusicAuthorizationStatus();
  const status = known === 'notDetermined' ? await requestMusicAuthorization() : known;
  if (status === 'denied') throw new Error('Permiso de Apple Music rechazado.');
  if (status !== 'authorized') throw new Error('Apple Music no está autorizado.');
}
