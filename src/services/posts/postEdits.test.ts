import { beforeEach, describe, expect, test, vi } from 'vitest';
import { auth, backend, enter, put, stored } from '@/testing/localBackend';
import { Reference, Timestamp } from '../../../backend/firestore/model';
import { PNG } from '../../../backend/testing/mediaBytes';
import { createPost } from './createPost';
import { deletePost, updatePost } from './editPost';
import { getPostById } from './readPosts';

vi.mock('@/platform/media/localMedia', () => ({
  openLocalMedia: async () => ({
    size: PNG.length,
    type: 'image/png',
    send: async (to: string, { contentType }: { contentType: string }) =>
      (await fetch(to, { method: 'PUT', body: PNG, headers: { 'Content-Type': contentType } })).status,
  }),
}));

const { faults, review, store } = backend.project;
const approved = { status: 'approved' };

beforeEach(async () => {
  faults.clear();
  store.clear();
  review.setMode('hold');
  put({ 'users/ana': { display_name: 'Ana Gómez', username: 'ana' } });
  await enter('ana');
});

describe('a new post', () => {
  test('holds everything that lists and search look for', async () => {
    const poll = { question: '¿Té?', options: [{ text: 'Sí' }, { text: '' }] };
    const id = await createPost({
      text: ' Canción  Éxito ',
      location: 'Mérida ',
      hashtags: [' #Gol ', '##a', '#', ''],
      mentions: ['@bo'],
      poll,
    });
    expect(stored(`posts/${id}`)).toEqual({
      type: 'image',
      text: 'Canción  Éxito',
      images: [],
      video: null,
      videoThumbnail: null,
      duration: 0,
      poll,
      location: 'Mérida',
      visibility: 'public',
      hashtags: ['Gol', '#a'],
      mentions: ['bo'],
      ...{ allowComments: true, allowLikes: true, allowShare: true },
      ...{ comments: 0, likes: 0, saved: 0, share: 0, views: 0 },
      ...{ deleted: false, status: 'active', pinned: false },
      createdAt: expect.any(Timestamp),
      updatedAt: expect.any(Timestamp),
      searchText: 'cancion  exito',
      searchLocation: 'merida',
      searchUser: 'ana gomez',
      searchUsername: 'ana',
      // biome-ignore format: a phrase and its words in each group
      searchKeywords: [
        'cancion  exito', 'cancion', 'exito', 'merida', 'ana gomez', 'ana', 'gomez', 'gol', '#a', '¿te?', 'si',
      ],
      userRef: new Reference('users/ana'),
    });
  });

  test('uploads what lies on the device and keeps the order of its pictures', async () => {
    const first = `${backend.origin}/media/goal.jpg`;
    const third = `${backend.origin}/media/sea.jpg`;
    const id = await createPost({ images: [first, 'blob:2', third] });
    const uploaded = expect.stringMatching(/^gs:\/\/.+\/quarantine\//);
    expect(stored(`posts/${id}`)?.images).toEqual([first, uploaded, third]);
  });

  test('is not written when a picture is refused', async () => {
    faults.order('storage/upload', { status: 'UNAVAILABLE' });
    await expect(createPost({ images: ['blob:1'] })).rejects.toThrow('media-upload-failed');
    expect(store.find({ collection: 'posts' })).toEqual([]);
  });

  test('never appears in the name of the next person', async () => {
    await enter('bo');
    await enter('ana');
    faults.order('firestore/read', { delayMs: 1000 });
    const post = createPost({ text: 'Hola' });
    await Promise.all([expect(post).rejects.toThrow('session-changed'), enter('bo')]);
    expect(store.find({ collection: 'posts' })).toEqual([]);
  });
});

const POST = {
  userRef: new Reference('users/ana'),
  text: 'Gol',
  searchKeywords: ['gol', 'ana'],
  hashtags: ['Liga'],
  poll: { question: '¿Té?' },
  visibility: 'public',
  moderation: approved,
};

describe('an edit', () => {
  test('of the text is found by search and waits for its review', async () => {
    put({ 'posts/p': POST });
    await updatePost('p', { text: ' Canción ', visibility: 'followers' });
    expect(stored('posts/p')).toMatchObject({
      text: 'Canción',
      searchText: 'cancion',
      searchKeywords: ['cancion', 'liga', '¿te?'],
      visibility: 'followers',
      edited: true,
      moderation: { status: 'pending' },
    });
  });

  test('of the audience alone needs a review only if it opens the post', async () => {
    put({ 'posts/p': POST });
    await updatePost('p', { visibility: 'private' });
    const { searchKeywords, moderation } = POST;
    expect(stored('posts/p')).toMatchObject({ visibility: 'private', edited: true, searchKeywords, moderation });
    await updatePost('p', { visibility: 'followers' });
    expect(stored('posts/p')).toMatchObject({ visibility: 'followers', moderation: { status: 'pending' } });
  });
});

test('a deleted post is kept, but nobody finds it', async () => {
  put({ 'posts/p': POST });
  await deletePost('p');
  expect(stored('posts/p')).toMatchObject({
    text: 'Gol',
    deleted: true,
    status: 'deleted',
    moderation: { status: 'pending' },
  });
  expect(await getPostById('p')).toBeNull();
});

test("nobody changes other people's posts, nor any without signing in", async () => {
  put({ 'posts/p': { ...POST, userRef: new Reference('users/bo') } });
  await expect(updatePost('p', { text: 'Mío' })).rejects.toThrow('No puedes editar esta publicación');
  await expect(deletePost('p')).rejects.toThrow('No puedes eliminar esta publicación');
  await expect(deletePost('gone')).rejects.toThrow('Publicación no encontrada');
  await auth.signOut();
  for (const act of [() => updatePost('p', {}), () => deletePost('p'), () => createPost({ text: 'Hola' })]) {
    await expect(act()).rejects.toThrow('Usuario no autenticado');
  }
  expect(stored('posts/p')?.text).toBe('Gol');
});
