import { logFailure } from '@/platform/errorCode';
import type { MediaPlayer, PlayerEvents } from '@/platform/video/mediaPlayer.types';
import { onTrackPress, setTrackButtons, type TrackDirection } from '@/platform/video/trackButtons';
import { Store } from '@/state/Store';
import {
  DEFAULT_QUALITY,
  differs,
  type PlaybackItem,
  playbackAddress,
  sourceKey,
  type VideoQuality,
} from '../playbackItem';
import { AT_REST, type Marks, NOTHING_PLAYS, type PlaybackState, type PlayerMode, toMillis } from './playbackState';
import { applySettings, mediaSourceOf, requestSound } from './playerSetup';
import { NativeTrackQueue } from './trackQueue';

/** Players report short stops while a source is replaced or started. */
const PAUSE_GRACE = 1800;
const END_WINDOW = 2500;
const SEEK_BACK_WINDOW = 2000;

/** Plays the app's own videos, one at a time, for as long as the app runs: on their page, in the mini bar, screen off. */
export class OwnPlayer {
  readonly player: MediaPlayer;
  readonly state = new Store(NOTHING_PLAYS);
  /** In milliseconds. A store of its own, because it changes twice a second. */
  readonly position = new Store(0);
  /** 0 is full size, 1 the mini bar. Not a store, so that a drag causes no renders. */
  minimizeProgress = 0;

  #marks = AT_REST;
  /** Incremented by every new item, load and close, so that stale loads can be dropped. */
  #generation = 0;
  #pendingKey = '';
  #resumeAt: number | null = null;
  #lastAdvancedFrom = '';
  readonly #queue: NativeTrackQueue;
  readonly #hasQueue: boolean;
  readonly #stopTrackPresses: () => void;

  /** Without `canPlay` the player has no queue and doesn't set the system's track buttons. */
  constructor(player: MediaPlayer, canPlay?: (item: PlaybackItem) => boolean) {
    this.player = player;
    this.#hasQueue = canPlay !== undefined;
    this.#queue = new NativeTrackQueue(canPlay);
    // The settings come with the first load: on Android, a player that shows itself to the system clears the app's
    // notifications.
    player.addListener('playingChange', this.#takePlaying);
    player.addListener('statusChange', this.#takeStatus);
    player.addListener('timeUpdate', ({ currentTime }) => this.#takeTime(currentTime));
    player.addListener('sourceLoad', ({ duration }) => this.#takeDuration(duration));
    player.addListener('playToEnd', this.#takeEnd);
    this.#stopTrackPresses = onTrackPress(player, (direction) => {
      const { video } = this.state.get();
      if (video) this.goToPlaybackTrack(direction, video.id, true);
    });
  }

  /** Shows an item. A new one starts at `startAt` milliseconds. */
  readonly setVideo = (item: PlaybackItem, startAt = 0): void => {
    const id = item.id.trim();
    if (!id) return;
    const { video } = this.state.get();
    if (video?.id === id) this.#renew(video, { ...item, id });
    else this.#start({ ...item, id }, 'full', startAt);
  };

  readonly play = (): void => {
    if (this.#marks.closed || this.state.get().mode === 'hidden') return;
    this.#mark({ userPaused: false, ended: false });
    if (!this.state.get().loadedKey && !this.#pendingKey) {
      // What could not be loaded, or broke off, is tried again.
      this.#mark({ intent: true });
      this.#loadSource();
      return;
    }
    applySettings(this.player);
    void requestSound();
    this.#playNow('GLOBAL VIDEO PLAY');
  };

  readonly pause = (): void => {
    this.#mark({ userPaused: true, ended: false, intent: false, graceUntil: 0 });
    this.#publish({ isPlaying: false });
    try {
      this.player.pause();
    } catch (error) {
      logFailure('GLOBAL VIDEO PAUSE', error);
      if (!this.player.playing) return;
      this.#mark({ userPaused: false, intent: true });
      this.#publish({ isPlaying: true });
    }
  };

  readonly seekTo = (millis: number): void => {
    if (this.#marks.closed) return;
    const { durationMillis } = this.state.get();
    const wanted = Number.isNaN(millis) ? 0 : Math.max(0, millis);
    const target = durationMillis > 0 ? Math.min(wanted, durationMillis) : wanted;
    try {
      this.player.currentTime = target / 1000;
    } catch (error) {
      logFailure('GLOBAL VIDEO SEEK', error);
      return;
    }
    this.position.set(target);
    if (target < durationMillis - SEEK_BACK_WINDOW) this.#mark({ ended: false });
  };

  readonly setQuality = (quality: VideoQuality): void => {
    const { video, quality: current, loadedKey } = this.state.get();
    const isOffered = video?.videoUri?.trim() || video?.sources?.[quality]?.trim();
    if (!video || !isOffered || quality === current) return;
    this.#publish({ quality });
    if (sourceKey(video, quality) === loadedKey) return;
    this.#resumeAt = this.player.currentTime;
    this.#loadSource();
  };

  readonly minimize = (): void => this.#setMode('mini');
  readonly expand = (): void => this.#setMode('full');

  /** Sets the queue that follows the current item. */
  readonly setPlaybackQueue = (currentId: string, entries: readonly unknown[]): void => {
    if (this.#marks.closed || this.state.get().video?.id !== currentId) return;
    this.#queue.prepare(currentId, entries);
    this.#publishAvailability();
  };

  /** Moves through the queue and returns whether it did. While paused it moves only if `fromSystem` is set. */
  readonly goToPlaybackTrack = (direction: TrackDirection, fromId: string, fromSystem = false): boolean => {
    const { closed, switching, userPaused, intent } = this.#marks;
    const { video, mode } = this.state.get();
    if (closed || switching || video?.id !== fromId) return false;
    if (!fromSystem && (userPaused || !intent)) return false;
    const entry = this.#queue.take(direction, fromId);
    if (!entry) return false;
    if (fromSystem) this.#mark({ userPaused: false, intent: true });
    this.#start({ ...entry, queueAdvanced: true, queueFromId: video.queueFromId || fromId }, mode);
    return true;
  };

  readonly close = (): void => {
    this.#queue.reset();
    this.#lastAdvancedFrom = '';
    this.#marks = { ...AT_REST, userPaused: true };
    this.#generation += 1;
    this.#pendingKey = '';
    this.#resumeAt = null;
    this.minimizeProgress = 0;
    try {
      this.player.pause();
      // Otherwise the system's media controls could resume the closed video.
      this.player.showNowPlayingNotification = false;
    } catch {
      // The player counts as closed even if this throws.
    }
    this.#publish(NOTHING_PLAYS);
    this.position.set(0);
    if (this.#hasQueue) setTrackButtons(this.player, false, false);
  };

  /** Frees the native player. The instance can't be used afterwards. */
  release(): void {
    this.close();
    this.#stopTrackPresses();
    this.player.release();
  }

  #publish(changes: Partial<PlaybackState>): void {
    const known = this.state.get();
    const names = Object.keys(changes) as (keyof PlaybackState)[];
    if (names.some((name) => known[name] !== changes[name])) this.state.update(changes);
  }

  #mark(changes: Partial<Marks>): void {
    this.#marks = { ...this.#marks, ...changes };
  }

  #isOpen(): boolean {
    return !this.#marks.closed && this.state.get().video !== null;
  }

  #setMode(mode: 'mini' | 'full'): void {
    if (!this.#isOpen()) return;
    this.minimizeProgress = mode === 'mini' ? 1 : 0;
    this.#publish({ mode });
  }

  #publishAvailability(): void {
    const { previous, next } = this.#queue.availability;
    const { trackAvailability } = this.state.get();
    if (previous !== trackAvailability.previous || next !== trackAvailability.next) {
      this.#publish({ trackAvailability: { previous, next } });
    }
    if (this.#hasQueue) setTrackButtons(this.player, previous, next);
  }

  /** Goes on to the next entry, once per item, however often its end is reported. */
  #advance(fromId: string): boolean {
    if (this.#lastAdvancedFrom === fromId || !this.goToPlaybackTrack('next', fromId)) return false;
    this.#lastAdvancedFrom = fromId;
    return true;
  }

  /** New fields for the item that is shown already. */
  #renew(current: PlaybackItem, item: PlaybackItem): void {
    const merged = { ...current, ...item };
    if (!differs(current, merged)) {
      if (this.state.get().mode === 'mini') this.expand();
      return;
    }
    this.#queue.observe(merged);
    this.#publish({ video: merged });
    this.#publishAvailability();
    const { quality } = this.state.get();
    // A new title or author must not retry a source that has failed.
    if (sourceKey(merged, quality) !== sourceKey(current, quality)) this.#loadSource();
  }

  #start(video: PlaybackItem, mode: PlayerMode, startAt = 0): void {
    const intent = this.#marks.closed || this.#isWanted();
    this.#marks = { ...AT_REST, closed: false, intent };
    this.#expectStops();
    this.#queue.observe(video);
    this.#lastAdvancedFrom = '';
    this.#generation += 1;
    this.#pendingKey = '';
    this.#resumeAt = startAt / 1000;
    this.minimizeProgress = mode === 'mini' ? 1 : 0;
    const isPlayable = playbackAddress(video, DEFAULT_QUALITY) !== '';
    const trackAvailability = this.#queue.availability;
    const loading = { isPlaying: intent && isPlayable, initialLoading: isPlayable };
    this.#publish({ ...NOTHING_PLAYS, video, mode, trackAvailability, ...loading });
    this.position.set(0);
    this.#publishAvailability();
    this.#loadSource();
  }

  /** Whether a new source should start by itself: not after a pause, but after a video has ended. */
  #isWanted(): boolean {
    return this.#marks.intent || this.#marks.ended || this.state.get().isPlaying || this.player.playing;
  }

  #expectStops(): void {
    this.#mark({ switching: true, graceUntil: Date.now() + PAUSE_GRACE });
  }

  #loadSource(): void {
    const { video, quality, loadedKey } = this.state.get();
    const key = sourceKey(video, quality);
    if (!video || !key || key === loadedKey || key === this.#pendingKey) return;
    this.#generation += 1;
    const generation = this.#generation;
    const isStale = () => this.#marks.closed || generation !== this.#generation;
    this.#pendingKey = key;
    this.#expectStops();
    const startAt = this.#resumeAt ?? 0;
    const wanted = this.#isWanted();
    if (wanted) this.#mark({ intent: true });
    this.#publish({ initialLoading: true, isBuffering: false, hasFailed: false });

    const load = async () => {
      applySettings(this.player);
      if (wanted) await requestSound();
      if (isStale()) return;
      await this.player.replaceAsync(mediaSourceOf(video, quality));
      if (isStale()) return;
      applySettings(this.player);
      this.player.currentTime = startAt;
      this.#resumeAt = null;
      this.position.set(toMillis(startAt));
      this.#publish({ loadedKey: key, initialLoading: false, isBuffering: false, hasFailed: false });
      this.#takeDuration(this.player.duration);
      this.#startOrHold();
    };
    // Don't wait for the previous load, which may hang. The native player abandons it.
    void load()
      .catch((error: unknown) => {
        if (isStale()) return;
        this.#fail('GLOBAL VIDEO LOAD', error);
      })
      .then(() => {
        if (!isStale()) this.#pendingKey = '';
      });
  }

  #fail(tag: string, error: unknown): void {
    logFailure(tag, error);
    this.#mark({ switching: false, graceUntil: 0, ended: false });
    this.#publish({ hasFailed: true, loadedKey: '', initialLoading: false, isBuffering: false, isPlaying: false });
  }

  /** Play and pause may have been pressed while it loaded. */
  #startOrHold(): void {
    if (this.#marks.intent && !this.#marks.userPaused && this.state.get().mode !== 'hidden') {
      this.#mark({ ended: false, switching: false, graceUntil: Date.now() + PAUSE_GRACE });
      this.#playNow('GLOBAL AUTOPLAY');
      return;
    }
    this.#mark({ switching: false, ended: false, graceUntil: 0 });
    this.#publish({ isPlaying: false });
  }

  #playNow(errorTag: string): void {
    const generation = this.#generation;
    this.#mark({ intent: true });
    this.#publish({ isPlaying: true });
    // The full-screen player may have taken over the system's track buttons.
    this.#publishAvailability();
    this.player.play().catch((error: unknown) => {
      logFailure(errorTag, error);
      if (generation !== this.#generation) return;
      this.#mark({ intent: false });
      this.#publish({ isPlaying: false });
    });
  }

  readonly #takePlaying = ({ isPlaying }: PlayerEvents['playingChange']): void => {
    const { closed, userPaused, switching, intent, graceUntil } = this.#marks;
    if (closed) return;
    if (isPlaying) {
      this.#mark({ intent: true, userPaused: false, ended: false, switching: false, graceUntil: 0 });
      this.#publish({ isPlaying: true });
      return;
    }
    if (userPaused) {
      this.#mark({ intent: false, ended: false, switching: false, graceUntil: 0 });
    } else if (switching || (intent && Date.now() < graceUntil)) {
      return;
    } else if (intent && this.#isAtEnd()) {
      this.#mark({ ended: true });
    }
    this.#publish({ isPlaying: false });
  };

  #isAtEnd(): boolean {
    const duration = Math.max(this.state.get().durationMillis, toMillis(this.player.duration));
    const position = Math.max(this.position.get(), toMillis(this.player.currentTime));
    return duration > 0 && position >= duration - END_WINDOW;
  }

  readonly #takeStatus = ({ status, error }: PlayerEvents['statusChange']): void => {
    const { closed, intent, userPaused } = this.#marks;
    if (closed || this.state.get().hasFailed) return;
    if (status === 'loading') this.#publish({ isBuffering: true });
    if (status === 'readyToPlay') {
      this.#publish({ initialLoading: false, isBuffering: false });
      if (!intent || userPaused || this.state.get().mode === 'hidden' || this.player.playing) return;
      applySettings(this.player);
      this.#publish({ isPlaying: true });
      this.player.play().catch(() => undefined);
    }
    if (status === 'error') {
      this.#resumeAt ??= this.position.get() / 1000;
      this.#fail('GLOBAL VIDEO STATUS', error?.message);
    }
  };

  #takeTime(seconds: number): void {
    if (this.#marks.closed) return;
    this.position.set(toMillis(seconds));
    this.#takeDuration(this.player.duration);
  }

  #takeDuration(seconds: number): void {
    const durationMillis = toMillis(seconds);
    if (!this.#marks.closed && durationMillis > 0) this.#publish({ durationMillis });
  }

  readonly #takeEnd = (): void => {
    const { closed, userPaused, switching, intent } = this.#marks;
    const { video, isPlaying } = this.state.get();
    if (closed || userPaused || switching || !video || this.#advance(video.id)) return;
    if (!intent && !isPlaying) return;
    this.#mark({ ended: true, intent: true });
    this.#publish({ isPlaying: false });
  };
}
