import { expect, test } from 'vitest';
import { editRoute, getCollectionName, isOwner, openRoute, tileOf } from './gridItem';

const WEB = 'https://example.com/a';
const PRIVATE = 'gs://bucket/a';
const approved = { moderation: { status: 'approved' } };

test.each([
  [{ videoPath: PRIVATE, compressedVideo: WEB }, '/video/videoDetailV2', '/edit-video', 'publicaciones'],
  [{ videoPath: PRIVATE }, undefined, '/edit-video', 'publicaciones'],
  [{ kind: 'short', video: WEB }, '/shorts/[id]', '/edit-video', 'publicaciones'],
  [{ kind: 'short', sourceCollection: 'posts' }, '/post/[id]', '/manage-post/[id]', 'posts'],
])('%j opens %s, is edited in %s and deleted from %s', (fields, opens, edits, collection) => {
  const item = { id: 'a', ...fields };
  expect(openRoute(item, 'likes')).toEqual(opens && { pathname: opens, params: { id: 'a' } });
  expect(openRoute({ ...item, moderation: { status: 'flagged' } }, 'likes')).toBe('/menu/safety');
  expect(editRoute(item)).toMatchObject({ pathname: edits, params: { id: 'a' } });
  expect(getCollectionName(item)).toBe(collection);
});

test.each([
  [
    { thumbnail: PRIVATE, images: [WEB], ...approved },
    { thumbnail: WEB, review: 'shown' },
  ],
  [
    { thumbnail: PRIVATE, ...approved },
    { thumbnail: undefined, review: 'pending' },
  ],
  [
    { thumbnail: WEB, moderation: { status: 'rejected' } },
    { thumbnail: WEB, review: 'rejected' },
  ],
  [
    { thumbnail: {}, title: {}, text: 'Hola', viewCount: 3 },
    { title: 'Hola', review: 'pending', views: 3 },
  ],
])('the tile of %j', (fields, tile) => expect(tileOf({ id: 'a', ...fields }, 'grid')).toMatchObject(tile));

test.each([
  [{ userRef: { id: 'ana' } }, true],
  [{ userRef: 'ana' }, true],
  [{ user: { uid: 'ana' } }, true],
  [{ userRef: '/users/ana' }, false],
  [{ userRef: { id: 'bo' } }, false],
])('%j belongs to Ana: %s', (fields, owns) => expect(isOwner({ id: 'a', ...fields }, 'ana')).toBe(owns));
