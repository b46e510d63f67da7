import type * as Native from './mediaPlayer';
import type {
  MediaPlayer,
  MediaSource,
  NowPlaying,
  PlayerEvents,
  PlayerListener,
  PlayerStatus,
} from './mediaPlayer.types';
import { PlayerListeners } from './PlayerListeners';

/** In seconds. */
const BEYOND_ANY_END = 1e9;

/**
 * A media element that lives as long as its player. A view takes it in while it is shown; otherwise it waits, playing
 * on, in a hidden corner of the page, because an element outside the page pauses.
 */
export class BrowserPlayer implements MediaPlayer {
  readonly element = document.createElement('video');
  timeUpdateEventInterval = 0;
  staysActiveInBackground = false;
  showNowPlayingNotification = false;

  readonly #listeners = new PlayerListeners();
  #status: PlayerStatus = 'idle';
  #wasPlaying = false;
  #shouldPlay = false;
  #lastTimeUpdate = 0;
  #isMeasuring = false;
  #nowPlaying: NowPlaying = {};
  #replacements = 0;
  readonly #releases = new AbortController();

  constructor() {
    const { element } = this;
    element.playsInline = true;
    element.preload = 'auto';
    element.style.cssText = 'width:100%;height:100%;display:block;background:#000';
    this.showControls(false);
    this.#follow({
      loadedmetadata: () => {
        // A recorded WebM file states no length: the browser learns it by seeking beyond the end. A live stream has
        // none either, but no local address.
        this.#isMeasuring = element.duration === Number.POSITIVE_INFINITY && element.src.startsWith('blob:');
        if (this.#isMeasuring) element.currentTime = BEYOND_ANY_END;
        else this.#tellLoad();
      },
      durationchange: () => this.duration > 0 && this.#endMeasuring(),
      loadstart: () => this.#setStatus(element.currentSrc ? 'loading' : 'idle'),
      waiting: () => this.#setStatus('loading'),
      canplay: () => this.#setStatus('readyToPlay'),
      playing: () => {
        this.#setStatus('readyToPlay');
        this.#tellPlaying();
      },
      play: () => this.#tellPlaying(),
      pause: () => this.#tellPlaying(),
      // A new source stops the old one without a pause.
      emptied: () => {
        this.#isMeasuring = false;
        this.#tellPlaying();
      },
      timeupdate: () => this.#tellTime(),
      seeked: () => {
        this.#endMeasuring();
        this.#tellTime(true);
      },
      ended: () => {
        this.#tellPlaying();
        this.#listeners.tell('playToEnd', undefined);
      },
      error: () => {
        // Emptying the player also counts as an error of the element.
        if (element.getAttribute('src')) this.#fail(element.error?.message);
      },
    });
    this.park();
  }

  /** Moves the element to the hidden container, where it keeps playing. */
  park(): void {
    hiddenCorner().append(this.element);
  }

  /** Turns the browser's own controls on or off. */
  showControls(areShown: boolean): void {
    this.element.controls = areShown;
    // In Firefox the Tab key would stop at any player, even where nobody sees it.
    this.element.tabIndex = areShown ? 0 : -1;
  }

  get status(): PlayerStatus {
    return this.#status;
  }

  get playing(): boolean {
    return !this.element.paused && !this.element.ended;
  }

  get isHeldUp(): boolean {
    // A hidden page is paused until it is shown again.
    return this.#shouldPlay && this.element.paused && !this.element.ended && !document.hidden;
  }

  get duration(): number {
    const { duration } = this.element;
    return Number.isFinite(duration) ? duration : 0;
  }

  get bufferedPosition(): number {
    const { buffered } = this.element;
    return buffered.length > 0 ? buffered.end(buffered.length - 1) : 0;
  }

  get currentTime(): number {
    return this.element.currentTime;
  }

  set currentTime(seconds: number) {
    this.element.currentTime = seconds;
  }

  get videoSize(): { width: number; height: number } {
    return { width: this.element.videoWidth, height: this.element.videoHeight };
  }

  get volume(): number {
    return this.element.volume;
  }

  set volume(volume: number) {
    this.element.volume = volume;
  }

  get loop(): boolean {
    return this.element.loop;
  }

  set loop(loop: boolean) {
    this.element.loop = loop;
  }

  get muted(): boolean {
    return this.element.muted;
  }

  set muted(muted: boolean) {
    this.element.muted = muted;
  }

  get playbackRate(): number {
    return this.element.playbackRate;
  }

  set playbackRate(rate: number) {
    // A new source starts at the default rate.
    this.element.defaultPlaybackRate = rate;
    this.element.playbackRate = rate;
  }

  async play(): Promise<void> {
    this.#shouldPlay = true;
    if (this.showNowPlayingNotification && 'mediaSession' in navigator) {
      const { title, artist, artwork } = this.#nowPlaying;
      navigator.mediaSession.metadata = new MediaMetadata({
        title,
        artist,
        artwork: artwork ? [{ src: artwork }] : [],
      });
    }
    try {
      await this.element.play();
    } catch (error) {
      // A pause or a new source interrupted the start: nothing was refused.
      if (error instanceof DOMException && error.name === 'AbortError') return;
      this.#tellPlaying();
      throw error;
    }
  }

  pause(): void {
    this.#shouldPlay = false;
    const { element } = this;
    const { seeking, currentTime } = element;
    element.pause();
    // Chromium would go back to where it was before the seek.
    if (seeking) element.currentTime = currentTime;
  }

  async replaceAsync(source: MediaSource | null): Promise<void> {
    this.#replacements += 1;
    this.#shouldPlay = false;
    const replacement = this.#replacements;
    const { element } = this;
    this.#nowPlaying = source?.metadata ?? {};
    if (!source) {
      element.removeAttribute('src');
      element.load();
      this.#setStatus('idle');
      return;
    }
    const settled = new AbortController();
    const loaded = new Promise<void>((resolve, reject) => {
      const { signal } = settled;
      const load = this.addListener('sourceLoad', () => resolve());
      signal.addEventListener('abort', load.remove);
      element.addEventListener('error', () => reject(new Error(element.error?.message || 'unplayable')), { signal });
      // Another source takes this one's place.
      element.addEventListener('emptied', () => replacement !== this.#replacements && resolve(), { signal });
    });
    // Seen until the first picture of the video is there.
    element.poster = source.metadata?.artwork ?? '';
    element.src = source.uri;
    await loaded.finally(() => settled.abort());
  }

  addListener<Name extends keyof PlayerEvents>(name: Name, listener: PlayerListener<Name>): { remove(): void } {
    return this.#listeners.add(name, listener);
  }

  release(): void {
    this.#releases.abort();
    this.element.pause();
    this.element.removeAttribute('src');
    this.element.load();
    this.element.remove();
  }

  #follow(events: Partial<Record<keyof HTMLMediaElementEventMap, () => void>>): void {
    for (const [name, react] of Object.entries(events)) {
      this.element.addEventListener(name, react, { signal: this.#releases.signal });
    }
  }

  #setStatus(status: PlayerStatus): void {
    if (status === this.#status) return;
    this.#status = status;
    this.#listeners.tell('statusChange', { status });
  }

  #fail(message = 'unplayable'): void {
    this.#status = 'error';
    this.#listeners.tell('statusChange', { status: 'error', error: { message } });
  }

  #tellLoad(): void {
    this.#listeners.tell('sourceLoad', { duration: this.duration });
  }

  #endMeasuring(): void {
    if (!this.#isMeasuring) return;
    this.#isMeasuring = false;
    this.element.currentTime = 0;
    this.#tellLoad();
  }

  #tellPlaying(): void {
    if (this.playing === this.#wasPlaying) return;
    this.#wasPlaying = this.playing;
    this.#listeners.tell('playingChange', { isPlaying: this.playing });
  }

  #tellTime(now = false): void {
    const { currentTime, bufferedPosition, timeUpdateEventInterval: interval } = this;
    if (interval === 0 || this.#isMeasuring) return;
    const elapsed = Math.abs(currentTime - this.#lastTimeUpdate);
    // The browser reports about four times a second.
    if (!now && elapsed < interval - 0.13) return;
    this.#lastTimeUpdate = currentTime;
    this.#listeners.tell('timeUpdate', { currentTime, bufferedPosition });
  }
}

let corner: HTMLElement | undefined;

function hiddenCorner(): HTMLElement {
  if (corner) return corner;
  corner = document.createElement('div');
  corner.setAttribute('aria-hidden', 'true');
  corner.style.cssText = 'position:fixed;width:1px;height:1px;overflow:hidden;opacity:0;pointer-events:none';
  document.body.append(corner);
  return corner;
}

export const createMediaPlayer: typeof Native.createMediaPlayer = () => new BrowserPlayer();
