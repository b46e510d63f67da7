/*
 * Checks the texts made for a video: its length as shown and its file ending.
 */
import { expect, test } from 'vitest';
import { formatDuration } from './formatDuration';
import { getVideoExtension } from './videoExtension';

// Fractions are cut, hours stay in the minutes, and null gives an empty text.
test.each([
  [59.9, '0:59'],
  [3600, '60:00'],
  [-1, '0:00'],
  [null, ''],
])('%s seconds read %j', (seconds, text) => expect(formatDuration(seconds)).toBe(text));

// The dot in the folder a.b must not count as an ending.
test.each([
  ['file:///a/CLIP.MOV?x=1', undefined, 'mov'],
  ['file:///a/clip.mp4', 'video/quicktime', 'mov'],
  ['blob:http://x/1', 'video/webm', 'webm'],
  ['file:///a/clip.mpg', '', 'mpg'],
  ['file:///a/clip.3gp', undefined, 'mp4'],
  ['file:///a.b/clip', undefined, 'mp4'],
])('%s of type %s is sent as .%s', (address, type, ending) => expect(getVideoExtension(address, type)).toBe(ending));
