import { expect, test } from 'vitest';
import { displayImageUri, firstDisplayImage, isPrivateStorageUri } from './displayImage';

test.each([
  [' https://a.b/c.jpg ', 'https://a.b/c.jpg'],
  ['http://a.b', 'http://a.b'],
  ['file:///a.jpg', 'file:///a.jpg'],
  ['blob:x', 'blob:x'],
  ['DATA:image/png;base64,AA', 'DATA:image/png;base64,AA'],
  ['https:///c.jpg', undefined],
  ['https:// /c.jpg', undefined],
  ['HTTPS://a.b/c.jpg', undefined],
  ['GS://bucket/c.jpg', undefined],
  ['file:', undefined],
  ['data:text/html,x', undefined],
  ['javascript:alert(1)', undefined],
  ['a.b/c.jpg', undefined],
  ['', undefined],
  [7, undefined],
])('an image at %j is shown from %j', (value, address) => expect(displayImageUri(value)).toBe(address));

test('the first address that can be shown wins', () => {
  expect(firstDisplayImage(null, 'gs://b/1.jpg', ' https://a.b/2.jpg', 'https://a.b/3.jpg')).toBe('https://a.b/2.jpg');
});

test('uploads in review are told by their address', () => {
  expect([' GS://b/1.jpg', 'https://a.b/gs://', null].map(isPrivateStorageUri)).toEqual([true, false, false]);
});
