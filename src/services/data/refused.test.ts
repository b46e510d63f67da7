// @vitest-environment happy-dom
import '@/testing/localBackend';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { observeEditableProfile } from '@/accounts/profile/profileSetup';
import { Publication } from '@/creation/publish/Publication';
import { readSavedItems } from '@/profiles/page/readProfileItems';
import { getCommunityFeed } from '@/services/communityFeed/communityFeed';
import { useStories } from '@/shorts-stories/stories/useStories';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { sendVideoComment } from '@/video-detail/comments/sendVideoComment';
import { createPlaylist } from '@/video-detail/playlists/playlists';
import { Refusal } from '../../../backend/errors';
import { Database } from '../../../backend/firestore/database';
import { Reference, Timestamp } from '../../../backend/firestore/model';

const MARKS = ['follows', 'postLikes', 'postSaves', 'hiddenPosts', 'postNotInterested'];

// A server with stricter rules: no lists of marks and follows, none of stories that aren't approved, no private profile, and
// no word about records that don't exist.
const denied = new Refusal('PERMISSION_DENIED', 'Missing or insufficient permissions.');
const { get, queryOf } = Database.prototype;
vi.spyOn(Database.prototype, 'get').mockImplementation(function (this: Database, caller, path) {
  const record = get.call(this, caller, path);
  if (!record || path.endsWith('/private/profile')) throw denied;
  return record;
});
vi.spyOn(Database.prototype, 'queryOf').mockImplementation(function (this: Database, parent, json) {
  const query = queryOf.call(this, parent, json);
  const isOfOwnStories = query.collection === 'stories' && !JSON.stringify(query.where).includes('moderation');
  if (isOfOwnStories || MARKS.includes(query.collection)) throw denied;
  return query;
});

const content = {
  userRef: new Reference('users/ana'),
  userId: 'ana',
  createdAt: Timestamp.now(),
  deleted: false,
  visibility: 'public',
  moderation: { status: 'approved' },
};

beforeEach(async () => {
  backend.project.store.clear();
  put({
    'users/me': { username: 'me', following: ['ana'] },
    'users/ana': { username: 'ana', followers: ['me'] },
    'publicaciones/v': { ...content, videoUrl: 'https://a/v.mp4' },
    'posts/p': { ...content, status: 'active', visibility: 'followers' },
  });
  await enter('me');
});

test('the community shows without marks', async () => {
  const [first, second] = await getCommunityFeed();
  expect([first, second]).toMatchObject([{ id: 'p', liked: false, savedByMe: false }, { id: 'v' }]);
});

test('saved videos show without saved posts', async () => {
  put({ 'users/me/savedVideos/v': { videoId: 'v', createdAt: Timestamp.now() } });
  expect(await readSavedItems('me')).toMatchObject([{ id: 'v' }]);
});

test('the approved stories show, with the own ones first', async () => {
  const story = { ...content, expiresAt: Timestamp.fromMillis(Date.now() + 60_000) };
  put({ 'stories/hers': story, 'stories/mine': { ...story, userId: 'me', userRef: new Reference('users/me') } });
  const stories = renderHook(useStories);
  await expect.poll(() => stories.current).toMatchObject({ state: 'ready', items: [{ id: 'mine' }, { id: 'hers' }] });
});

test('the profile can be edited without its private part', async () => {
  const profile = await new Promise((resolve, reject) => onTestFinished(observeEditableProfile('me', resolve, reject)));
  expect(profile).toMatchObject({ username: 'me' });
});

test('a playlist, a comment and a video can be stored, though nobody may ask whether they are there', async () => {
  expect(stored(`playlists/${await createPlaylist({ name: 'Noche' })}`)).toMatchObject({ ownerId: 'me' });
  expect(stored(`publicaciones/v/comments/${await sendVideoComment('v', 'Hola')}`)).toMatchObject({ text: 'Hola' });
  const publication = new Publication();
  await publication.save('me', { text: 'Gol' }, {});
  expect(stored(publication.record.path)).toMatchObject({ text: 'Gol' });
});
