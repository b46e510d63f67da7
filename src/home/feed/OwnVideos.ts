import {
  collection,
  getDocsFromServer,
  limit,
  orderBy,
  type QueryDocumentSnapshot,
  startAfter,
} from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { withDeadline } from '@/services/data/deadline';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { recordOf } from '@/services/data/readRecord';
import { filterAudience } from '@/services/safety/audience';
import { viewedVideos } from '@/services/videos/viewedVideos';
import { db } from '@/shell/backend/firebase';
import { Store } from '@/state/Store';
import { formatPage, type VideoListItem } from '@/widgets/video-card/videoListItem';
import { buildSmartFeed, refreshFeedSeed } from './smartFeed';

const FIRST_PAGE = 25;
const NEXT_PAGE = 15;
const READ_TIMEOUT = 20_000;

interface OwnVideosState {
  /** Ranked. One list for all tabs. */
  items: readonly VideoListItem[];
  /** The first load has ended, well or not. */
  settled: boolean;
  loading: boolean;
  loadingMore: boolean;
  refreshing: boolean;
  hasMore: boolean;
  /** The last first page didn't come: an empty list says nothing then. */
  failed: boolean;
  /** How often somebody asked for a new feed and got one. */
  refreshes: number;
}

const START: OwnVideosState = {
  items: [],
  settled: false,
  loading: true,
  loadingMore: false,
  refreshing: false,
  hasMore: true,
  failed: false,
  refreshes: 0,
};

/** Pages the approved own videos, the newest first, and ranks each page. One load runs at a time. */
export class OwnVideos extends Store<OwnVideosState> {
  /** Comes first in the pages to come. */
  favouriteCategory: string | null = null;

  #isBusy = false;
  /** Answers that belong to an earlier one are dropped. */
  #generation = 0;
  #last: QueryDocumentSnapshot | undefined;

  constructor() {
    super(START);
  }

  get isBusy(): boolean {
    return this.#isBusy;
  }

  readonly open = (): (() => void) => {
    void this.refresh();
    return () => {
      this.#generation += 1;
      this.#isBusy = false;
    };
  };

  /** Gives true when a new first page is there. `force`: with a new order, and the person sees that it loads. */
  async refresh(force = false): Promise<boolean> {
    if (this.#isBusy) return false;
    const isCurrent = this.#begin();
    this.update(force ? { refreshing: true } : { loading: this.get().items.length === 0 });
    if (force) refreshFeedSeed();
    try {
      const { records, last, received } = await readPage(FIRST_PAGE);
      if (!isCurrent()) return false;
      const items = this.#rank(formatPage(records));
      const hasMore = received === FIRST_PAGE;
      this.#last = last;
      const refreshes = this.get().refreshes + Number(force);
      this.update({ items, refreshes, hasMore, failed: false });
      console.info('📦 HOME FIRST PAGE', { received, kept: items.length, hasMore, cursor: last?.id });
      return true;
    } catch (error) {
      console.warn('❌ HOME FIRST PAGE ERROR:', errorCode(error));
      if (isCurrent()) this.update({ failed: true });
      return false;
    } finally {
      if (isCurrent()) this.#end({ settled: true, loading: false, refreshing: false });
    }
  }

  async loadMore(): Promise<void> {
    if (this.#isBusy || !this.get().hasMore || !this.#last) return;
    const isCurrent = this.#begin();
    this.update({ loadingMore: true });
    try {
      const { records, last, received } = await readPage(NEXT_PAGE, this.#last);
      if (!isCurrent()) return;
      const { items } = this.get();
      const known = new Set(items.map(({ id }) => id));
      const kept = formatPage(records);
      const added = this.#rank(kept.filter(({ id }) => !known.has(id)));
      const hasMore = received === NEXT_PAGE;
      this.#last = last ?? this.#last;
      this.update({ items: added.length > 0 ? [...items, ...added] : items, hasMore });
      const counts = { received, kept: kept.length, added: added.length, total: items.length + added.length };
      console.info('📦 HOME NEXT PAGE', { ...counts, hasMore, cursor: last?.id });
    } catch (error) {
      console.warn('❌ HOME NEXT PAGE ERROR:', errorCode(error));
    } finally {
      if (isCurrent()) this.#end({ loadingMore: false });
    }
  }

  #begin(): () => boolean {
    this.#isBusy = true;
    this.#generation += 1;
    const generation = this.#generation;
    return () => generation === this.#generation;
  }

  #end(changes: Partial<OwnVideosState>): void {
    this.#isBusy = false;
    this.update(changes);
  }

  #rank(items: readonly VideoListItem[]): VideoListItem[] {
    return buildSmartFeed(items, this.favouriteCategory, viewedVideos.get().viewedVideoIds);
  }
}

/** Whether there are more pages, and where they begin, follows from what the query found, not from what is left of it. */
async function readPage(size: number, after?: QueryDocumentSnapshot) {
  const newest = moderatedQuery(collection(db, 'publicaciones'), orderBy('createdAt', 'desc'));
  const page = moderatedQuery(newest, ...(after ? [startAfter(after)] : []), limit(size));
  // Offline the plain read answers with an empty list.
  const { docs } = await withDeadline(getDocsFromServer(page), READ_TIMEOUT, 'feed-read-timeout');
  return { records: await filterAudience(docs.map(recordOf)), last: docs.at(-1), received: docs.length };
}
