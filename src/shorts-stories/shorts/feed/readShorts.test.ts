import '@/testing/localBackend';
import { expect, test, vi } from 'vitest';
import { enter, put } from '@/testing/localBackend';
import { readShorts } from './readShorts';

vi.mock('@/services/external/peerTubeShorts', () => ({
  getPeerTubeShortPage: () => Promise.reject(new Error('PeerTube is down')),
}));

test('while PeerTube is down, a short behind a hundred videos is still reached', async () => {
  const published = (createdAt: number, kind: string) => [
    `publicaciones/v${createdAt}`,
    { kind, createdAt, visibility: 'public', moderation: { status: 'approved' } },
  ];
  put(Object.fromEntries(Array.from({ length: 101 }, (_, age) => published(age, age === 0 ? 'short' : 'video'))));
  await enter('ana');

  const first = await readShorts();
  expect(first).toMatchObject({ items: [], about: { isIncomplete: true } });
  const second = await readShorts(first.next ?? undefined);
  expect(second.items).toMatchObject([{ id: 'v0' }]);
  await expect(readShorts(second.next ?? undefined)).rejects.toThrow('PeerTube is down');
});
