/*
 * Pins down how items are sorted into kinds, where a tap on them leads and when the app's own ads
 * may show. The tables mix stored records with provider items and songs, including fields that
 * contradict the id.
 */
import { expect, test } from 'vitest';
import type { ContentItem } from './contentItem';
import {
  canShowOwnAds,
  hasYouTubeContent,
  homeMediaRoute,
  isExternalContent,
  isKorvexContent,
  isPhotoContent,
  isShortContent,
} from './contentKinds';

// The text lists the kinds that apply, in the key order of `tests` below. The id outweighs
// `source`: "youtube:a" stays external although it claims "korvex", and "v1"-style ids count as
// own. Photos and live items lose the short kind even with `kind: 'short'`.
test.each<[ContentItem | null, string]>([
  [null, ''],
  [{ id: 'v1' }, 'own'],
  [{ id: 'v1', source: 'korvex', kind: 'short' }, 'own short'],
  [{ id: 'v1', isLive: true, kind: 'short' }, 'own'],
  [{ id: 'v1', shortFormat: 'photos', kind: 'short' }, 'own photo'],
  [{ id: 'p1', type: 'image', images: ['a'] }, 'own photo'],
  [{ id: 'p1', type: 'image', images: [] }, 'own'],
  [{ id: 'youtube:a', source: 'korvex' }, 'external'],
  [{ id: 'a', source: 'twitch', type: 'music' }, 'own'],
  [{ id: 'apple:1' }, ''],
  [{ id: '1', type: 'music', source: 'apple-music' }, ''],
])('%j is: %s', (item, kinds) => {
  const tests = { own: isKorvexContent, external: isExternalContent, photo: isPhotoContent, short: isShortContent };
  const found = Object.entries(tests).filter(([, isOfKind]) => isOfKind(item));
  expect(found.map(([kind]) => kind).join(' ')).toBe(kinds);
});

// A provider's short opens the shorts screen only for PeerTube; the YouTube one goes to the watch
// page. Music without the "apple-music" source is routed as a video, and the numeric id 1 becomes
// the text "1".
test.each<[ContentItem, string, object]>([
  [{ id: 'peertube:1', contentType: 'short' }, '/shorts/[id]', { id: 'peertube:1' }],
  [{ id: 'youtube:1', kind: 'short' }, '/content/watch', { id: 'youtube:1' }],
  [{ id: 's1', contentType: 'short' }, '/shorts/[id]', { id: 's1' }],
  [{ id: 1 }, '/video/videoDetailV2', { id: '1', mediaType: 'video', source: 'korvex' }],
  [
    { id: 'm1', type: 'music', source: 'apple-music' },
    '/video/videoDetailV2',
    { id: 'm1', mediaType: 'music', source: 'apple-music' },
  ],
  [{ id: 'm1', type: 'music' }, '/video/videoDetailV2', { id: 'm1', mediaType: 'video', source: 'korvex' }],
])('a tap on %j opens %s', (item, pathname, params) => expect(homeMediaRoute(item)).toEqual({ pathname, params }));

test('own ads stay away from a YouTube video that is open', () => {
  const item = { id: 'youtube:a' };
  expect(canShowOwnAds(true, true, { item, mode: 'mini' })).toBe(false);
  // A closed player may still hold its last item, which must not block ads.
  expect(canShowOwnAds(true, true, { item, mode: 'closed' })).toBe(true);
  expect(canShowOwnAds(true, true, { item: { id: 'twitch:a' }, mode: 'full' })).toBe(true);
  expect(canShowOwnAds(true, false)).toBe(false);
  expect(hasYouTubeContent([{ id: 'v1' }, item])).toBe(true);
});
