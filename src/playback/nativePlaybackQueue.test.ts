import { expect, test } from 'vitest';
import { nativePlaybackQueue } from './nativePlaybackQueue';

const good = { id: 'a', compressedVideo: 'https://media.example/a.mp4', title: 'A', userName: 'Ana' };

test('an entry is what its own record says, and nothing that was laid into that', () => {
  const record = { ...good, data: { title: 'Another', compressedVideo: 'https://elsewhere.example/b.mp4' } };
  expect(nativePlaybackQueue([record], 'current')).toEqual([
    { ...record, videoUri: good.compressedVideo, creatorName: 'Ana', thumbnail: '' },
  ]);
});

test.each([
  ['the current video', { id: 'current' }],
  ['a second one with the same id', { id: 'first' }],
  ['another site', { id: 'twitch:9' }],
  ['an address of another site', { compressedVideo: 'https://www.youtube.com/watch?v=1' }],
  ['an insecure address', { compressedVideo: 'http://media.example/a.mp4' }],
  ['an address that is there but empty', { compressedVideo: '', videoUri: good.compressedVideo }],
  ['a hidden video', { moderation: { status: 'hidden' } }],
  ['a draft', { isDraft: true }],
  ['a private video', { visibility: 'private' }],
])('%s is left out', (_, fields) => {
  const list = [
    { ...good, id: 'first' },
    { ...good, ...fields },
  ];
  expect(nativePlaybackQueue(list, 'current').map(({ id }) => id)).toEqual(['first']);
});

test('at most 50 come of one list', () => {
  const list = Array.from({ length: 60 }, (_, index) => ({ ...good, id: `v${index}` }));
  expect(nativePlaybackQueue(list, 'current')).toHaveLength(50);
});
