import { expect, test } from 'vitest';
import { audienceAfter, coverAfter, editablePost } from './postEdit';

test.each([
  [{ audience: 'Seguidores' }, undefined, 'followers'],
  [{ visibility: 'private' }, undefined, 'private'],
  [{ visibility: 'private' }, true, 'followers'],
  [{ visibility: 'followers' }, false, 'public'],
])('%j with the switch at %s is saved as %s', (fields, followersOnly, audience) => {
  const post = editablePost({ id: 'p', ...fields });
  expect(audienceAfter(post, { ...post, followersOnly: followersOnly ?? post.followersOnly })).toBe(audience);
});

test.each([
  ['a', ['b'], { thumbnail: 'b' }],
  ['a', [], { thumbnail: null }],
  ['a', ['a'], {}],
  ['other', [], {}],
])('the cover %s with the pictures %j', (thumbnail, images, change) => {
  const post = editablePost({ id: 'p', images: ['a', 'b'], thumbnail });
  expect(coverAfter(post, { ...post, images })).toEqual(change);
});

test('a text remembers its field', () => {
  expect(editablePost({ id: 'v', text: {}, description: 'Hola', title: 'Uno' })).toMatchObject({
    text: 'Hola',
    textField: 'description',
  });
});
