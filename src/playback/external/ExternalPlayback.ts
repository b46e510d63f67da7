import { appActivity } from '@/platform/device/appLifecycle';
import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { eachOnce } from '@/services/content/contentOrder';
import { preserveHomeOnReturn } from '@/services/content/homeReturn';
import {
  type ExternalContentItem,
  getExternalContentItem,
  getExternalRecommendations,
} from '@/services/external/contentApi';
import { canAdvanceYouTube, nextYouTubeVideo } from '@/services/external/contentPlayer';
import { filterSafetyContent } from '@/services/safety/safetyFilter';
import { Store } from '@/state/Store';
import { CLOSED, type ExternalState, type OpenOptions } from './externalState';

const AUTO_NEXT_KEY = 'externalVideoAutoNext';

interface Surroundings {
  closeOwnPlayer: () => void;
  /** Auto-next has moved on while the watch screen is open. */
  showOnWatchScreen: (id: string) => void;
}

/** Which outside video is open, how it is shown, and what follows it. The web view only plays what this holds. */
export class ExternalPlayback {
  readonly state = new Store<ExternalState>({ ...CLOSED, autoNext: false, autoplay: false });
  readonly #surroundings: Surroundings;
  /** Covers the requests for one item. Answers count only while it isn't aborted. */
  #requests = new AbortController();
  #loadingId: string | null = null;
  #queue: readonly ExternalContentItem[] = [];
  readonly #played = new Set<string>();
  #isEndHandled = false;
  #isVisible = false;

  constructor(surroundings: Surroundings) {
    this.#surroundings = surroundings;
  }

  readonly open = (id: string, options: OpenOptions = {}): void => {
    if (!id || (id === this.#loadingId && !options.retry)) return;
    this.#surroundings.closeOwnPlayer();
    const { item } = this.state.get();
    if (item?.id === id && !options.retry) this.#returnTo(item);
    else void this.#load(id, options);
  };

  /** Without an item there is nothing to play on: the player closes, so that a late one doesn't open over the tabs. */
  readonly minimize = (): void => {
    if (!this.state.get().item) {
      this.close();
      return;
    }
    preserveHomeOnReturn();
    this.state.update({ mode: 'mini' });
  };

  readonly expand = (): void => this.state.update({ mode: 'full' });

  readonly close = (): void => {
    this.#requests.abort();
    this.#loadingId = null;
    this.#queue = [];
    this.#played.clear();
    this.#isEndHandled = false;
    this.#isVisible = false;
    if (this.state.get().mode !== 'closed') this.state.update(CLOSED);
  };

  /** Whether the player is on screen. Auto-next waits for that. */
  readonly setVisible = (isVisible: boolean): void => {
    this.#isVisible = isVisible;
  };

  readonly setAutoNext = (autoNext: boolean): void => {
    this.state.update({ autoNext, notice: null });
    writeKey(AUTO_NEXT_KEY, autoNext ? '1' : '0').catch(() => undefined);
  };

  async restoreAutoNext(): Promise<void> {
    if ((await readKey(AUTO_NEXT_KEY).catch(() => null)) === '1') this.state.update({ autoNext: true });
  }

  readonly onEnded = (): void => {
    const { item, mode, loading, autoNext } = this.state.get();
    if (!item || loading || this.#isEndHandled) return;
    const mayAdvance = canAdvanceYouTube({
      enabled: autoNext,
      focused: mode !== 'closed',
      active: appActivity() === 'active',
      visible: this.#isVisible,
      live: item.isLive === true,
    });
    if (!mayAdvance) return;
    this.#isEndHandled = true;
    const next = nextYouTubeVideo(filterSafetyContent(this.#queue), item.id, this.#played);
    if (!next) {
      this.state.update({ notice: 'No hay más videos disponibles en esta selección.' });
      return;
    }
    this.open(next.id, { autoplay: true, keepMode: true, continueQueue: true });
    if (mode === 'full') this.#surroundings.showOnWatchScreen(next.id);
  };

  readonly onAutoplayBlocked = (): void => {
    this.state.update({ notice: 'Toca reproducir para continuar; tu dispositivo requiere confirmación.' });
  };

  readonly retryRecommendations = (): void => {
    const { item } = this.state.get();
    if (item && !this.#requests.signal.aborted) void this.#recommend(item, this.#requests.signal);
  };

  /** Back to the item that is held. Another one that is on its way, or has failed, is given up. */
  #returnTo(item: ExternalContentItem): void {
    const { loading, error } = this.state.get();
    this.#loadingId = null;
    this.state.update({ mode: 'full', loading: false, error: null });
    if (loading || error) void this.#recommend(item, this.#restartRequests());
  }

  async #load(id: string, { autoplay = false, keepMode, continueQueue }: OpenOptions): Promise<void> {
    const signal = this.#restartRequests();
    this.#loadingId = id;
    this.state.update({
      ...(!keepMode && { mode: 'full' }),
      loading: true,
      error: null,
      notice: null,
      recommendationsLoading: false,
      recommendationsError: null,
    });
    const item = await getExternalContentItem(id, signal).catch(() => null);
    if (signal.aborted) return;
    this.#loadingId = null;
    if (!item) {
      this.state.update({ loading: false, error: 'No se pudo cargar el video. Intenta de nuevo.' });
      return;
    }
    if (!continueQueue) this.#queue = [];
    this.#played.add(item.id);
    this.#isEndHandled = false;
    this.state.update({ item, autoplay, loading: false, ...(!continueQueue && { sections: [] }) });
    await this.#recommend(item, signal, this.#queue);
  }

  /** The new queue goes behind the entries of `ahead`. */
  async #recommend(item: ExternalContentItem, signal: AbortSignal, ahead: readonly ExternalContentItem[] = []) {
    this.state.update({ recommendationsLoading: true, recommendationsError: null });
    try {
      const { sections = [], queue = [] } = await getExternalRecommendations(item, signal);
      if (signal.aborted) return;
      this.#queue = eachOnce([...ahead, ...queue]);
      this.state.update({ sections, recommendationsLoading: false });
    } catch {
      if (signal.aborted) return;
      const recommendationsError = 'No se pudieron cargar las recomendaciones de este artista.';
      this.state.update({ recommendationsError, recommendationsLoading: false });
    }
  }

  #restartRequests(): AbortSignal {
    this.#requests.abort();
    this.#requests = new AbortController();
    return this.#requests.signal;
  }
}
