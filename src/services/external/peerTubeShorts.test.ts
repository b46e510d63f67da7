/*
 * Tests which PeerTube items count as shorts, and how long shorts are remembered, with the local
 * backend as the provider. `short` makes an item that passes every check, so a test has to change
 * only what it is about. `serve` replaces everything the backend offers, which lets a test take a
 * short away after it was loaded.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { backend, enter } from '@/testing/localBackend';
import { replaceContent } from '../../../backend/content-api/content';
import type { ExternalContentItem } from './contentApi';
import { asPeerTubeShort, getPeerTubeShortItem, getPeerTubeShortPage } from './peerTubeShorts';

function short(number = 0) {
  // Padding to twelve digits keeps the id at the 36 characters that are required, and the number
  // makes it unique.
  const uuid = `0a1b2c3d-0000-4000-8000-${String(number).padStart(12, '0')}`;
  return {
    id: `peertube:${uuid}`,
    source: 'peertube',
    title: 'A short',
    kind: 'clip',
    duration: 30,
    embedUrl: `https://tube.example/videos/embed/${uuid}?api=1`,
    externalUrl: `https://tube.example/w/${uuid}`,
  };
}

function serve(items: ExternalContentItem[], status = 'ready'): void {
  const providers = [{ source: 'peertube', label: 'PeerTube', status }];
  replaceContent(backend.project.store, {
    items: items.map((item) => ({ ...item })) as never,
    providers,
    recommendations: {},
  });
}

// Brings the real clock back even when a test fails halfway, so that later tests don't run in the
// future.
afterEach(() => vi.useRealTimers());

describe('a short', () => {
  test('is embedded by its full address', () => {
    // Parsing writes the scheme and host in small letters, and the kind is replaced whatever it
    // was.
    const item = { ...short(), embedUrl: 'HTTPS://Tube.example/videos/embed/abc', kind: 'video' };
    const embedUrl = 'https://tube.example/videos/embed/abc';
    expect(asPeerTubeShort(item)).toEqual({ ...item, embedUrl, kind: 'clip', contentType: 'short' });
  });

  // The rows with port 8443 and with http change both addresses, so that their origins still agree
  // and the refusal comes from the port or the scheme. "30" is refused because a length must be a
  // number.
  test.each<Partial<Record<keyof ExternalContentItem, unknown>>>([
    { id: 'peertube:1' },
    { source: 'youtube' },
    { duration: 61 },
    { duration: '30' },
    { duration: undefined },
    { isLive: true },
    { embedUrl: undefined },
    { embedUrl: 'https://other.example/videos/embed/abc' },
    { embedUrl: 'https://tube.example:8443/videos/embed/abc', externalUrl: 'https://tube.example:8443/w/abc' },
    { embedUrl: 'https://ana@tube.example/videos/embed/abc' },
    { embedUrl: 'http://tube.example/videos/embed/abc', externalUrl: 'http://tube.example/w/abc' },
    { embedUrl: 'https://tube.example/videos/embed/abc/more' },
  ])('is nothing with %j', (fields) =>
    expect(asPeerTubeShort({ ...short(), ...fields } as ExternalContentItem)).toBeNull(),
  );
});

test('shorts of the last pages are known for five minutes', async () => {
  await enter('ana');
  // The second item is longer than 60 seconds, so the page holds only the first.
  serve([short(), { ...short(1), duration: 90 }]);
  const page = await getPeerTubeShortPage(null);
  expect(page).toMatchObject({ hasMore: false, items: [{ id: short().id, contentType: 'short' }] });

  serve([]);
  // The backend no longer has the short, so this very object can only come from memory.
  expect(await getPeerTubeShortItem(short().id)).toBe(page.items[0]);
  // Only `Date` is replaced; real timers keep running for the requests. The time is one
  // millisecond past the five minutes.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 300_001 });
  // The memory has expired, so the backend is asked and answers that there is no such item.
  await expect(getPeerTubeShortItem(short().id)).rejects.toMatchObject({ status: 404 });
  // Now the item exists but is too long, which gives the module's own message instead of a 404.
  serve([{ ...short(), duration: 90 }]);
  await expect(getPeerTubeShortItem(short().id)).rejects.toThrow('Este short de PeerTube ya no está disponible.');
});

test('a provider that is down fails the page', async () => {
  await enter('ana');
  // An empty list alone would look like a provider without shorts; the status tells the
  // difference.
  serve([], 'unavailable');
  await expect(getPeerTubeShortPage(null)).rejects.toThrow('PeerTube no está disponible.');
});
