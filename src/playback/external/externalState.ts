import type { ExternalContentItem, ExternalRecommendations } from '@/services/external/contentApi';

/** What the external player publishes. Errors and the notice are phrases for the screen. */
export interface ExternalState {
  item: ExternalContentItem | null;
  mode: 'closed' | 'mini' | 'full';
  /** An item is on its way. The previous one plays on meanwhile. */
  loading: boolean;
  error: string | null;
  sections: ExternalRecommendations['sections'];
  recommendationsLoading: boolean;
  recommendationsError: string | null;
  notice: string | null;
  /** The user's choice: the next video starts by itself when one ends. */
  autoNext: boolean;
  /** The item was opened to start without a tap. */
  autoplay: boolean;
}

export const CLOSED: Omit<ExternalState, 'autoNext' | 'autoplay'> = {
  item: null,
  mode: 'closed',
  loading: false,
  error: null,
  sections: [],
  recommendationsLoading: false,
  recommendationsError: null,
  notice: null,
};

export interface OpenOptions {
  /** Loads the item even when it is open or on its way. */
  retry?: boolean;
  autoplay?: boolean;
  /** A minimised player stays minimised. */
  keepMode?: boolean;
  /** The item's recommendations lengthen the queue instead of replacing it. */
  continueQueue?: boolean;
}
