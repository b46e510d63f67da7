/*
 * Uploads a story against the local backend, with the device's media modules mocked, and checks
 * that the stored story points at a JPEG object.
 */
import { expect, test, vi } from 'vitest';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { JPEG } from '../../../backend/testing/mediaBytes';
import { uploadStory } from './uploadStory';

vi.mock('@/platform/media/mediaPicker', () => ({ scaledPhoto: async () => 'file:///scaled.jpg' }));
// An address other than the scaled one reports 3,000,000 bytes, but the body sent is JPEG either
// way, so the reported size alone tells the two apart.
vi.mock('@/platform/media/localMedia', () => ({
  openLocalMedia: async (address: string) => ({
    size: address === 'file:///scaled.jpg' ? JPEG.length : 3_000_000,
    type: 'image/jpeg',
    send: async (to: string) =>
      (await fetch(to, { method: 'PUT', body: JPEG, headers: { 'Content-Type': 'image/jpeg' } })).status,
  }),
}));

test('a photo as cameras make them is made smaller', async () => {
  backend.project.review.setMode('hold');
  put({ 'users/ana': { username: 'ana' } });
  await enter('ana');
  const id = await uploadStory({ uri: 'file:///12-megapixels.jpg', type: 'image' }, () => {});
  const { objects } = backend.project;
  expect(objects.get(String(stored(`stories/${id}`)?.mediaUrl))).toMatchObject({ contentType: 'image/jpeg' });
});
