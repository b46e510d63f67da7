/*
 * Asks the content server for feed pages, single items and recommendations, and builds the address
 * of its player page. The requests go through the shared `apiClient`, which adds the signed-in
 * user's token and turns failures into errors. The answers are cast to the types below without
 * being checked, so a caller that depends on a field's form has to test it. The server address is
 * checked once, when the module loads.
 */
import { uiText } from '@/i18n/uiText';
import { appleMusic, contentApiBase } from '@/platform/buildSettings';
import { auth } from '@/shell/backend/firebase';
import { createHttpClient } from './httpClient';

/** A video, clip or live stream of an outside provider. */
export interface ExternalContentItem {
  /** The provider's name, a colon and the provider's own id. */
  id: string;
  source: string;
  externalId?: string;
  /** The provider's display name. */
  sourceLabel?: string;
  title?: string;
  description?: string;
  thumbnail?: string;
  creatorName?: string;
  creator?: ExternalCreator;
  channelId?: string;
  category?: string;
  /** "clip", "live" or another kind for plain videos. */
  kind?: string;
  contentType?: string;
  isLive?: boolean;
  trending?: boolean;
  /** In seconds. */
  duration?: number;
  views?: number;
  /** The number of current viewers of a live stream. */
  viewers?: number;
  publishedAt?: string;
  externalUrl?: string;
  embedUrl?: string;
}

interface ExternalCreator {
  id?: string;
  avatar?: string;
  korvexReview?: { authority?: string; status?: string; reviewedAt?: number };
}

export interface ExternalContentPage {
  items: ExternalContentItem[];
  providers: { source: string; label: string; status: 'ready' | 'unavailable' | 'not_configured' }[];
  /**
   * Null, like a missing value, sends no cursor when it is passed back to `getExternalContent`.
   */
  nextCursor?: string | null;
  hasMore: boolean;
}

export interface ExternalRecommendations {
  sections: { id: string; title: string; items: ExternalContentItem[] }[];
  /** In playing order. */
  queue: ExternalContentItem[];
}

/**
 * Counted in UTF-16 units, after the spaces around the text are gone.
 */
const LONGEST_QUERY = 150;

/** Fixed when the app is built. */
export const environment = {
  apiBaseUrl: contentApiBase(),
  appleMusicEnabled: appleMusic.enabled,
  appleMusicStorefront: appleMusic.storefront,
};

if (!/^https?:\/\//i.test(environment.apiBaseUrl)) {
  throw new Error(uiText('La URL del servidor debe usar HTTP o HTTPS.'));
}

/**
 * The client takes `baseUrl` once, here. A later change to `environment.apiBaseUrl` would reach
 * `contentPlayerUrl` but not this client.
 */
export const apiClient = createHttpClient({
  baseUrl: environment.apiBaseUrl,
  // Called anew for each request, so signing in or out takes effect with the next one. Firebase
  // renews an expired token by itself. Without a user the result is undefined and no Authorization
  // header is sent.
  getAccessToken: async () => auth.currentUser?.getIdToken(),
});

interface FeedRequest {
  category?: string;
  source?: string;
  query?: string;
  cursor?: string | null;
  signal?: AbortSignal;
}

export async function getExternalContent(request: FeedRequest = {}): Promise<ExternalContentPage> {
  const { category, source, query = '', cursor, signal } = request;
  // `||` rather than a default value, so that an empty string also means "all".
  const fields = new URLSearchParams({
    category: category || 'all',
    source: source || 'all',
    limit: '20',
    audience: 'americas',
  });
  // Trimmed before it is cut, so that leading spaces don't use up the 150 characters. The cut may
  // leave spaces at the end.
  const text = query.trim().slice(0, LONGEST_QUERY);
  if (text) fields.set('q', text);
  // Without a cursor the parameter is left out altogether instead of being sent as "null".
  if (cursor) fields.set('cursor', cursor);
  return (await apiClient.request(`/v1/content/feed?${fields}`, { signal })) as ExternalContentPage;
}

export async function getExternalContentItem(id: string, signal?: AbortSignal): Promise<ExternalContentItem> {
  // The id holds a colon and may hold a slash: "peertube:a/b" is sent as "peertube%3Aa%2Fb" and
  // stays one segment of the path.
  const answer = await apiClient.request(`/v1/content/items/${encodeURIComponent(id)}`, { signal });
  // The server wraps a single item in an object, unlike the feed and the recommendations, which
  // are returned as they come.
  return (answer as { item: ExternalContentItem }).item;
}

export async function getExternalRecommendations(
  { id }: Pick<ExternalContentItem, 'id'>,
  signal?: AbortSignal,
): Promise<ExternalRecommendations> {
  const answer = await apiClient.request(`/v1/content/recommendations?${new URLSearchParams({ id })}`, { signal });
  return answer as ExternalRecommendations;
}

/** The page that plays an item inside a web view. */
export function contentPlayerUrl(id: string, autoplay = false): string {
  // This only builds an address. The web view loads it without `apiClient`, so neither its token
  // nor its time-out applies. `autoplay` is left out unless it is wanted.
  return `${environment.apiBaseUrl}/v1/content/player?${new URLSearchParams({ id, ...(autoplay ? { autoplay: '1' } : {}) })}`;
}
