/*
 * Loads external content page by page for one fixed request and publishes it as a Store. Opening
 * it follows the sign-in state: each change stops the running load and empties the state, and a
 * signed-in user then gets a first page. Refreshing starts over without a cursor, while loading
 * more continues from the last one. Both go through one load, whose abort controller decides
 * whether its outcome may still touch the state.
 */
import { onAuthStateChanged } from 'firebase/auth';
import { eachOnce } from '@/services/content/contentOrder';
import { categoryForTab } from '@/services/content/contentTabs';
import { type ExternalContentItem, type ExternalContentPage, getExternalContent } from '@/services/external/contentApi';
import { getPeerTubeShortPage, isPeerTube } from '@/services/external/peerTubeShorts';
import { auth } from '@/shell/backend/firebase';
import { Store } from '@/state/Store';

export interface ExternalRequest {
  tab: string;
  subcategory?: string | null;
  query?: string;
  /** A provider, or "all". */
  source?: string;
}

export interface ExternalState {
  items: readonly ExternalContentItem[];
  providers: ExternalContentPage['providers'];
  loading: boolean;
  loadingMore: boolean;
  /** A phrase for the screen. */
  error: string | null;
  hasMore: boolean;
}

export const NO_EXTERNAL: ExternalState = {
  items: [],
  providers: [],
  loading: false,
  loadingMore: false,
  error: null,
  hasMore: false,
};

/** Pages what the content API has for one request, for whoever is signed in. */
export class ExternalPages extends Store<ExternalState> {
  readonly #request: ExternalRequest;
  #cursor: string | null = null;
  /** The load that runs. Another one takes its place by aborting it. */
  #running: AbortController | null = null;

  constructor(request: ExternalRequest) {
    // Starts as loading if somebody is signed in, so a screen does not look empty before open has
    // run its first refresh.
    super({ ...NO_EXTERNAL, loading: auth.currentUser !== null });
    this.#request = request;
  }

  readonly open = (): (() => void) => {
    const stop = onAuthStateChanged(auth, (user) => {
      this.#stop();
      this.update(NO_EXTERNAL);
      if (user) void this.refresh();
    });
    return () => {
      stop();
      this.#stop();
    };
  };

  readonly refresh = async (): Promise<void> => {
    if (!auth.currentUser) return;
    this.#stop();
    this.#cursor = null;
    // An earlier error stays visible until a page arrives and clears it.
    this.update({ ...NO_EXTERNAL, error: this.get().error, loading: true });
    await this.#load();
  };

  readonly loadMore = async (): Promise<void> => {
    // The cursor decides here and not hasMore: without one, a request would bring the first page
    // again.
    if (!auth.currentUser || this.#running || !this.#cursor) return;
    this.update({ loadingMore: true });
    await this.#load();
  };

  #stop(): void {
    this.#running?.abort();
    this.#running = null;
  }

  async #load(): Promise<void> {
    const load = new AbortController();
    this.#running = load;
    try {
      const page = await this.#readPage(load.signal);
      // The PeerTube request is not given the signal, so an abort does not stop it; its late page
      // is dropped here.
      if (load.signal.aborted) return;
      const isWanted = (entry: { source?: string }) => this.#request.tab === 'Shorts' || !isPeerTube(entry);
      this.#cursor = page.nextCursor ?? null;
      this.update({
        items: eachOnce([...this.get().items, ...page.items.filter(isWanted)]),
        providers: page.providers.filter(isWanted),
        hasMore: page.hasMore,
        error: null,
      });
    } catch {
      // The cursor and the items are left alone, so the next loadMore asks for the same page
      // again.
      if (!load.signal.aborted) this.update({ error: 'No se pudo cargar el contenido. Intenta actualizar.' });
    } finally {
      // An aborted load must not reset these, because they may already belong to the load that
      // took its place.
      if (!load.signal.aborted) {
        this.#running = null;
        this.update({ loading: false, loadingMore: false });
      }
    }
  }

  #readPage(signal: AbortSignal): Promise<ExternalContentPage> {
    const { tab, query, subcategory, source } = this.#request;
    if (tab === 'Shorts') return getPeerTubeShortPage(this.#cursor);
    return getExternalContent({
      category: categoryForTab(tab),
      source,
      query: query || searchFor(subcategory),
      cursor: this.#cursor,
      signal,
    });
  }
}

/** Two subcategories are no words to look for. */
function searchFor(subcategory?: string | null): string {
  // Turns the hyphens of an id into spaces: "free-fire" becomes "free fire".
  return !subcategory || subcategory === 'viral' || subcategory === 'popular' ? '' : subcategory.replace(/-/g, ' ');
}
