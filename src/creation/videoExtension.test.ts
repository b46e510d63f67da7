/*
 * Checks which file ending a video gets from its address and its reported type, where a recognised
 * type wins over the address.
 */
import { expect, test } from 'vitest';
import { getVideoExtension } from './videoExtension';

test.each([
  ['file:///a/CLIP.MOV?x=1', undefined, 'mov'],
  ['file:///a/clip.mp4', 'video/quicktime', 'mov'],
  ['blob:http://x/1', 'video/webm', 'webm'],
  ['file:///a/clip.mpg', '', 'mpg'],
  ['file:///a/clip.3gp', undefined, 'mp4'],
  ['file:///a.b/clip', undefined, 'mp4'],
])('%s of type %s is sent as .%s', (address, type, ending) => expect(getVideoExtension(address, type)).toBe(ending));
