// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { parsePeerTubeEvent, peerTubeShortHtml } from './peertube/peerTubePage';
import { mergeShorts, shortBounds, shortPlaybackUri, shortsCount } from './shortItem';

test.each([
  [{ trimStart: 2000, trimEnd: 8000 }, 10_000, [2000, 8000, 6000]],
  [{ trimStart: 2000, trimEnd: 1000 }, 10_000, [2000, 10_000, 8000]],
  [{ trimStart: {}, trimEnd: 99_000 }, 10_000, [0, 10_000, 10_000]],
  [{ trimStart: 2000, trimEnd: 8000 }, 0, [0, 0, 0]],
])('%j of %d ms plays %j', (trim, length, bounds) => {
  expect(Object.values(shortBounds({ id: 'a', ...trim }, length))).toEqual(bounds);
});

test('an upload that awaits its review has no address', () => {
  expect(shortPlaybackUri({ id: 'a', compressedVideo: 'gs://b/a', video: 'https://k.test/a' })).toBe(
    'https://k.test/a',
  );
  expect(shortPlaybackUri({ id: 'a', videoUrl: 'gs://b/a' })).toBeUndefined();
});

test('a fresh copy keeps the place of the old one', () => {
  const fresh = { id: 'a', title: 'new' };
  expect(mergeShorts([{ id: 'a' }, { id: 'b' }], [{ id: 'c' }, fresh])).toEqual([fresh, { id: 'b' }, { id: 'c' }]);
});

test('counts', () => expect([[1, 2, 3], 'many', -4, 1500].map(shortsCount)).toEqual(['3', '0', '0', '1,5\u00A0mil']));

test.each([999, 1000, 12_340, 999_999, 2_500_000])('%d is shortened as the standard data for Spanish says', (count) => {
  const standard = new Intl.NumberFormat('es', { notation: 'compact', maximumFractionDigits: 1 });
  expect(shortsCount(count)).toBe(standard.format(count));
});

test.each([
  'http://tube.test/videos/embed/abc',
  'https://tube.test/videos/embed/abc/',
  'https://user:secret@tube.test/videos/embed/abc',
  'javascript:alert(1)',
])('%s is no embed address', (address) => {
  expect(() => peerTubeShortHtml('peertube:1', address)).toThrow('Invalid PeerTube embed');
});

test('the page sets its own parameters, and no value can end its script', () => {
  const html = peerTubeShortHtml('</script><b>', 'https://tube.test/videos/embed/abc?autoplay=1&start=3');
  expect(html).toContain('abc?autoplay=0&start=3&api=1&p2p=0');
  expect(html.match(/<\/script>/g)).toHaveLength(1);
});

test.each([
  [{ id: 'a', type: 'status', position: 0, duration: 0 }, true],
  [{ id: 'a', type: 'status', position: -1, duration: 5 }, false],
  [{ id: 'a', type: 'status', position: 1, duration: '5' }, false],
  [{ id: 'b', type: 'ready' }, false],
  [{ id: 'a', type: 'ended' }, false],
  [{ id: 'a', type: 'ready', more: 'x'.repeat(1000) }, false],
  [null, false],
])('event %# is accepted or dropped', (event, accepted) => {
  expect(parsePeerTubeEvent(JSON.stringify(event), 'a') !== null).toBe(accepted);
});
