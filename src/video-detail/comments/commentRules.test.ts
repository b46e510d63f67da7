import { expect, test } from 'vitest';
import { commentAge } from './commentAge';
import { commentThreads } from './commentThreads';

/** "b>a" is a comment b that answers a. The first is the newest, as the sheet loads them. */
function threadsOf(comments: string): string[] {
  const records = comments.split(' ').map((entry, index) => {
    const [id = '', parentId = null] = entry.split('>');
    return { id, parentId, createdAt: new Date(100_000 - index) };
  });
  return commentThreads(records).map(({ root, replies }) => [root, ...replies].map(({ id }) => id).join(' '));
}

test.each([
  ['a new reply lifts its thread', 'r>a b a', ['a r', 'b']],
  ['replies to replies join the root, oldest first', 't>r s>a r>a a', ['a r s t']],
  ['a reply whose parent is missing is a root', 's>r r>gone a', ['r s', 'a']],
  ['a loop has the member that sorts first as its root', 'a>z z>m m>z', ['m z a']],
  ['a comment may name itself', 'a>a', ['a']],
])('%s', (_, comments, threads) => expect(threadsOf(comments)).toEqual(threads));

test.each([
  [-5, 'ahora'],
  [0.9, 'ahora'],
  [59, '59 min'],
  [90, '1 h'],
  [3 * 1440, '3 d'],
])('a comment of %d minutes reads "%s"', (minutes, text) => {
  const now = Date.now();
  expect(commentAge(new Date(now - minutes * 60_000), now)).toBe(text);
});
