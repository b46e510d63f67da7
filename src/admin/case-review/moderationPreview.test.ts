import { expect, test } from 'vitest';
import { isAllSeen, previewOf } from './moderationPreview';

const clip = { id: 'clip', type: 'video/mp4', validation: 'passed' };
const cover = { id: 'cover', type: 'image/jpeg', validation: 'passed' };

test.each([
  ['no media', {}, [], true],
  ['all media seen', { previews: [clip, cover] }, ['cover', 'clip'], true],
  ['a video not watched', { previews: [clip, cover] }, ['cover'], false],
  ['a file that failed validation', { previews: [{ ...clip, validation: 'failed' }] }, ['clip'], false],
  ['an older file', { legacyMedia: ['https://a.test/old.jpg'] }, ['legacy-0'], false],
])('with %s approval may follow: %4$s', (_, answer, seen, expected) => {
  expect(isAllSeen(previewOf(answer), seen)).toBe(expected);
});

test.each([
  ['a.webm', true],
  ['a.MOV?token=1', true],
  ['a.mp4#t=3', false],
  ['a.mp4.jpg', false],
])('the older file %s plays as a video: %s', (url, isVideo) => {
  expect(previewOf({ legacyMedia: [url] }).media).toMatchObject([{ isVideo }]);
});
