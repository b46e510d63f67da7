import { expect, test } from 'vitest';
import { addressOf } from '@/platform/media/browserFiles';
import { readHandedOver } from './handedOver';
import { type ChosenVideo, playedPart, secondsPlayed } from './publish/chosenVideo';

test('the first value of each parameter counts, and only if it makes sense', () => {
  const clip = addressOf(new Blob());
  const params = {
    creation: 'c',
    video: [clip, 'blob:b'],
    contentType: 'short',
    start: '-5',
    end: 'x',
    duration: '9000',
  };
  expect(readHandedOver({ ...params, thumbnail: 'javascript:alert(1)' })).toEqual({
    creation: 'c',
    isShort: true,
    isPrivate: false,
    film: null,
    video: { address: clip, start: 0, end: 0, length: 9000 },
    cover: null,
  });
  expect(readHandedOver({ thumbnail: 'https://a/b.jpg' })).toEqual({
    creation: '',
    isShort: false,
    isPrivate: false,
    film: null,
    video: null,
    cover: 'https://a/b.jpg',
  });
});

test.each<[Partial<ChosenVideo>, [number, number], number | null]>([
  [{}, [0, 60_000], 60],
  [{ start: 1000, end: 31_500 }, [1000, 31_500], 30.5],
  [{ start: 1000, end: 90_000 }, [1000, 60_000], 59],
  [{ start: 2000, end: 2000 }, [2000, 60_000], 58],
  [{ start: 70_000 }, [60_000, 60_000], 0],
  [{ start: 1000, end: 2000, length: 0 }, [0, 0], null],
])('of %j the part %j is played', (changes, [from, to], seconds) => {
  const video = { address: 'blob:a', start: 0, end: 0, length: 60_000, ...changes };
  expect(playedPart(video)).toEqual({ from, to });
  expect(secondsPlayed(video)).toBe(seconds);
});
