import { expect, test } from 'vitest';
import { getNextVideoId, getNextVideoThumbnail, getNextVideoTitle } from './nextVideo';

test.each([
  [{ id: '', videoId: ' abc ' }, 'abc', 'Korvex', ''],
  [{ id: 'a', text: ' Dos\n palabras ', cover: ' https://x/c.jpg ' }, 'a', 'Dos palabras', 'https://x/c.jpg'],
  [{ id: 'a', text: '  ', title: 'Título' }, 'a', 'Korvex', ''],
  [undefined, '', 'Korvex', ''],
])('%j', (record, id, title, thumbnail) => {
  expect([getNextVideoId(record), getNextVideoTitle(record), getNextVideoThumbnail(record)]).toEqual([
    id,
    title,
    thumbnail,
  ]);
});
