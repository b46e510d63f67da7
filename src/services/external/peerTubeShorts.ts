/*
 * Loads short PeerTube videos from the content API and lets through only those that may be
 * embedded. Both a page and a single item pass through `asPeerTubeShort`, which checks the item
 * and returns a copy with normalized addresses. What passes is remembered for a while, so opening
 * a short from a page that was just loaded needs no further request.
 */
import { uiText } from '@/i18n/uiText';
import { localBackendOrigin } from '@/platform/buildSettings';
import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import { textOf } from '@/records/fields';
import { RecentCache } from '@/state/RecentCache';
import {
  type ExternalContentItem,
  type ExternalContentPage,
  getExternalContent,
  getExternalContentItem,
} from './contentApi';

/**
 * A video of exactly 60 seconds still counts as a short.
 */
const LONGEST_SECONDS = 60;
/**
 * Five minutes, in milliseconds.
 */
const LIFETIME = 300_000;
const MOST_REMEMBERED = 120;

const remembered = new RecentCache<ExternalContentItem>(MOST_REMEMBERED, LIFETIME);

/**
 * Either sign is enough here, so a true result doesn't mean that the item may be embedded;
 * `asPeerTubeShort` decides that.
 */
export function isPeerTube({ source, id }: { source?: unknown; id?: unknown }): boolean {
  return source === 'peertube' || textOf(id).startsWith('peertube:');
}

/** The item as a short that may be embedded; null for anything else. Its addresses come from outside. */
export function asPeerTubeShort(item: ExternalContentItem): ExternalContentItem | null {
  const { id, source, isLive, duration } = item;
  // After the prefix come exactly 36 hexadecimal digits or hyphens, the length of a UUID.
  if (source !== 'peertube' || !/^peertube:[\da-f-]{36}$/i.test(id)) return null;
  // Written as a negation so that NaN is refused too, along with 0 and negative lengths.
  if (isLive || typeof duration !== 'number' || !(duration > 0 && duration <= LONGEST_SECONDS)) return null;
  const embed = addressOf(item.embedUrl);
  const page = addressOf(item.externalUrl);
  // The player must come from the same scheme, host and port as the video's own page.
  if (!embed || !page || !isSecureMediaAddress(embed.href) || embed.origin !== page.origin) return null;
  // `port` is empty for the usual port of the scheme, even when it is written out. Another port is
  // accepted only at the local backend.
  if (embed.username || embed.password || (embed.port && embed.origin !== localBackendOrigin())) return null;
  // Just one segment may follow "embed/". A query such as "?api=1" isn't part of `pathname`, so it
  // is allowed and kept.
  if (!/^\/videos\/embed\/[a-z\d-]+$/i.test(embed.pathname)) return null;
  return { ...item, embedUrl: embed.href, externalUrl: page.href, kind: 'clip', contentType: 'short' };
}

/**
 * Null for a text that isn't a full address, because `new URL` throws without a scheme and host.
 */
function addressOf(text = ''): URL | null {
  try {
    return new URL(text);
  } catch {
    return null;
  }
}

export async function getPeerTubeShortPage(cursor: string | null): Promise<ExternalContentPage> {
  const page = await getExternalContent({ source: 'peertube', category: 'clips', query: 'short', cursor });
  // The empty array makes `flatMap` leave out what isn't a short.
  const items = page.items.flatMap((item) => asPeerTubeShort(item) ?? []);
  for (const short of items) remembered.set(short.id, short);
  const provider = page.providers.find(({ source }) => source === 'peertube');
  // Without this a failing provider would look like an empty page. A provider that isn't listed at
  // all causes no error.
  if (provider && provider.status !== 'ready') throw new Error(uiText('PeerTube no está disponible.'));
  // The cursor and `hasMore` stay as the server gave them, so a page may hold few or no items and
  // still have a next one.
  return { ...page, items };
}

export async function getPeerTubeShortItem(id: string): Promise<ExternalContentItem> {
  const known = remembered.get(id);
  // Callers get the same object as the page that remembered it, so they mustn't change it.
  if (known) return known;
  const short = asPeerTubeShort(await getExternalContentItem(id));
  // The item exists but no longer passes the checks. One that the server doesn't know fails
  // earlier, with its `ApiError`.
  if (!short) throw new Error(uiText('Este short de PeerTube ya no está disponible.'));
  remembered.set(short.id, short);
  return short;
}
