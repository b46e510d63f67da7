import { appActivity } from '@/platform/device/appLifecycle';
import { errorCode } from '@/platform/errorCode';
import type { MediaPlayer, PlayerEvents } from '@/platform/video/mediaPlayer.types';
import { onTrackPress, setTrackButtons, type TrackDirection } from '@/platform/video/trackButtons';
import { Store } from '@/state/Store';
import { activateVideoAudioSession } from '../audioSession';
import {
  DEFAULT_QUALITY,
  type PlaybackItem,
  playbackAddress,
  QUALITIES,
  sourceKey,
  type VideoQuality,
} from '../playbackItem';
import { NOTHING_PLAYS, type PlaybackState, type PlayerMode, toMillis } from './playbackState';
import { NativeTrackQueue } from './trackQueue';

const TIME_UPDATES = 0.5;
/** Players report short stops while a source is replaced or started. */
const PAUSE_GRACE = 1800;
const END_WINDOW = 2500;
const SEEK_BACK_WINDOW = 2000;

/** Why the player stands still or not, beyond what the controls show. */
interface Marks {
  closed: boolean;
  /** Somebody wants it to play, even if it doesn't at this moment. */
  intent: boolean;
  userPaused: boolean;
  /** A new source is being loaded. */
  switching: boolean;
  /** It played to its end: the next item starts by itself. */
  ended: boolean;
  graceUntil: number;
}

const AT_REST: Marks = {
  closed: true,
  intent: false,
  userPaused: false,
  switching: false,
  ended: false,
  graceUntil: 0,
};

const OWN_FIELDS = [
  'playlistId',
  'playlistName',
  'queueAdvanced',
  'queueFromId',
  'title',
  'creatorName',
  'thumbnail',
] as const;

/** Plays the app's own videos, one at a time, for as long as the app runs: on their page, in the mini bar, screen off. */
export class OwnPlayer {
  readonly player: MediaPlayer;
  readonly state = new Store(NOTHING_PLAYS);
  /** Milliseconds. Apart from the state, because it moves twice a second. */
  readonly position = new Store(0);
  /** 0 full, 1 mini. No store, so that a drag draws nothing anew. */
  minimizeProgress = 0;

  #marks = AT_REST;
  /** Grows with every new item, load and close. */
  #generation = 0;
  #pendingKey = '';
  #resumeAt: number | null = null;
  #lastAdvancedFrom = '';
  readonly #queue: NativeTrackQueue;
  readonly #hasQueue: boolean;
  readonly #stopTrackPresses: () => void;

  /** Without `canPlay` it has no queue, and leaves the system's track buttons to whoever has one. */
  constructor(player: MediaPlayer, canPlay?: (item: PlaybackItem) => boolean) {
    this.player = player;
    this.#hasQueue = canPlay !== undefined;
    this.#queue = new NativeTrackQueue(canPlay);
    this.#applySettings();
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
    this.#applySettings();
    void activateVideoAudioSession({ force: inBackground() });
    this.#playNow('GLOBAL VIDEO PLAY ERROR:');
  };

  readonly pause = (): void => {
    this.#mark({ userPaused: true, ended: false, intent: false, graceUntil: 0 });
    this.#publish({ isPlaying: false });
    try {
      this.player.pause();
    } catch (error) {
      console.warn('GLOBAL VIDEO PAUSE ERROR:', errorCode(error));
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
      console.warn('GLOBAL VIDEO SEEK ERROR:', errorCode(error));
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

  /** Gives what comes after the current item. */
  readonly setPlaybackQueue = (currentId: string, entries: readonly unknown[]): void => {
    if (this.#marks.closed || this.state.get().video?.id !== currentId) return;
    this.#queue.prepare(currentId, entries);
    this.#publishAvailability();
  };

  /** A move that the system's buttons ask for overrules a pause. */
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
      // Else the system's controls would play it on, unseen.
      this.player.showNowPlayingNotification = false;
    } catch {
      // It is closed all the same.
    }
    this.#publish(NOTHING_PLAYS);
    this.position.set(0);
    if (this.#hasQueue) setTrackButtons(this.player, false, false);
  };

  /** It isn't used again. */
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
    const isChanged =
      OWN_FIELDS.some((name) => current[name] !== merged[name]) ||
      current.videoUri !== merged.videoUri ||
      QUALITIES.some((quality) => current.sources?.[quality] !== merged.sources?.[quality]);
    if (!isChanged) {
      if (this.state.get().mode === 'mini') this.expand();
      return;
    }
    this.#queue.observe(merged);
    this.#publish({ video: merged });
    this.#publishAvailability();
    this.#loadSource();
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

  /** Whoever paused a video finds the next one paused as well; after an end the next one starts. */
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
    this.#publish({ initialLoading: true, isBuffering: false });

    const load = async () => {
      this.#applySettings();
      if (wanted) await activateVideoAudioSession({ force: inBackground() });
      if (isStale()) return;
      await this.player.replaceAsync({ uri: playbackAddress(video, quality), metadata: nowPlaying(video) });
      if (isStale()) return;
      this.#applySettings();
      this.player.currentTime = startAt;
      this.#resumeAt = null;
      this.position.set(toMillis(startAt));
      this.#publish({ loadedKey: key, initialLoading: false, isBuffering: false });
      this.#takeDuration(this.player.duration);
      this.#startOrHold();
    };
    // It doesn't wait for the load before it, which may hang: the player drops that one.
    void load()
      .catch((error: unknown) => {
        if (isStale()) return;
        console.warn('GLOBAL VIDEO LOAD ERROR:', errorCode(error));
        this.#mark({ switching: false, graceUntil: 0 });
        this.#publish({ loadedKey: '', initialLoading: false, isBuffering: false, isPlaying: false });
      })
      .then(() => {
        if (!isStale()) this.#pendingKey = '';
      });
  }

  /** Play and pause may have been pressed while it loaded. */
  #startOrHold(): void {
    if (this.#marks.intent && !this.#marks.userPaused && this.state.get().mode !== 'hidden') {
      this.#mark({ ended: false, switching: false, graceUntil: Date.now() + PAUSE_GRACE });
      this.#playNow('GLOBAL AUTOPLAY ERROR:');
      return;
    }
    this.#mark({ switching: false, ended: false, graceUntil: 0 });
    this.#publish({ isPlaying: false });
  }

  #playNow(errorTag: string): void {
    const generation = this.#generation;
    this.#mark({ intent: true });
    this.#publish({ isPlaying: true });
    // A full-screen window may have had the system's buttons in the meantime.
    this.#publishAvailability();
    this.player.play().catch((error: unknown) => {
      console.warn(errorTag, errorCode(error));
      if (generation !== this.#generation) return;
      this.#mark({ intent: false });
      this.#publish({ isPlaying: false });
    });
  }

  /** The rate stays as somebody set it. */
  #applySettings(): void {
    const { player } = this;
    try {
      player.loop = false;
      player.muted = false;
      player.staysActiveInBackground = true;
      player.showNowPlayingNotification = true;
      player.timeUpdateEventInterval = TIME_UPDATES;
    } catch {
      // They are applied again with the next load.
    }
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
    if (closed) return;
    if (status === 'loading') this.#publish({ isBuffering: true });
    if (status === 'readyToPlay') {
      this.#publish({ initialLoading: false, isBuffering: false });
      if (!intent || userPaused || this.state.get().mode === 'hidden' || this.player.playing) return;
      this.#applySettings();
      this.#publish({ isPlaying: true });
      this.player.play().catch(() => undefined);
    }
    if (status === 'error') {
      console.warn('GLOBAL VIDEO STATUS ERROR:', error?.message);
      this.#mark({ switching: false, graceUntil: 0, ended: false });
      this.#resumeAt = this.position.get() / 1000;
      this.#publish({ loadedKey: '', initialLoading: false, isBuffering: false, isPlaying: false });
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

function inBackground(): boolean {
  return appActivity() === 'background';
}

function nowPlaying({ title, creatorName, thumbnail }: PlaybackItem) {
  return { title: title || 'Korvex', artist: creatorName || 'Korvex', ...(thumbnail && { artwork: thumbnail }) };
}
