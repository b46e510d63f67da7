import '@/testing/localBackend';
import { expect, test } from 'vitest';
import type { ContentItem } from '../content/contentItem';
import { canSeeContent, contentOwnerId } from './safetyFilter';

const STATE = {
  uid: 'me',
  ready: true,
  blockedUsers: ['bo'],
  hiddenYouTubeVideos: ['abc'],
  hiddenYouTubeChannels: ['UC1'],
  hiddenVeskVideos: ['v1'],
};

test.each<[ContentItem | null, boolean]>([
  [null, false],
  [{ id: 'v1' }, false],
  [{ videoId: 'v1' }, false],
  // Only their own lists let authors change or delete it.
  [{ id: 'v1', userId: 'me' }, true],
  [{ id: 'v2', userId: 'bo' }, false],
  [{ id: 'v2', userId: 'ana' }, true],
  [{ id: 'v2' }, true],
  [{ id: 'youtube:abc' }, false],
  [{ id: 'youtube:other', externalId: 'abc' }, false],
  [{ id: 'youtube:new', creator: { id: 'UC1' } }, false],
  // Blocks are about accounts of this app.
  [{ id: 'youtube:v1', userId: 'bo' }, true],
  // Anybody can store other fields: only the id makes an outside video.
  [{ id: 'v2', userId: 'bo', source: 'youtube' }, false],
])('%j can be seen: %j', (item, visible) => expect(canSeeContent(item, STATE)).toBe(visible));

test.each<[object, string]>([
  [{ userRef: 'users/ana', userId: 'bo' }, 'ana'],
  [{ userRef: { id: 'ana' } }, 'ana'],
  [{ userRef: null, authorId: ' ana ' }, 'ana'],
  [{ user: { uid: 'ana' } }, 'ana'],
  [{ id: 'v1', creatorId: 'ana' }, 'ana'],
  [{ id: 'peertube:v1', creatorId: 'channel' }, ''],
  [{ userId: 'bo', raw: { userId: 'ana' } }, 'bo'],
  [{}, ''],
])('%j belongs to %j', (item, owner) => expect(contentOwnerId(item)).toBe(owner));
