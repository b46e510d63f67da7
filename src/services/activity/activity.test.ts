/*
 * Runs the activity functions against a local backend that holds notices in two collections with
 * different field names. The tests put records in, call the functions as the signed-in user "me"
 * and then look at the store or at what a subscriber was given. They cover the merged list,
 * changes to one notice and to all, and the notices sent to others. Every test starts from an
 * empty store, so the counts follow from its own records and those of its group.
 */
import { doc, increment } from 'firebase/firestore';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { auth, backend, db, enter, put, reached, stored } from '@/testing/localBackend';
import { type Fields, Reference, Timestamp } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { commitVideoEngagement, likeNotificationData } from '../videos/likeNotification';
import { type ActivityItem, unreadBadge, unreadCount } from './activityItem';
import { getActivities, subscribeToActivities } from './activityList';
import { deleteActivity, deleteAllActivities, markActivityAsRead, markAllActivitiesAsRead } from './activityRecords';
import {
  createActivity,
  createCommentLikeActivity,
  createFollowActivity,
  createLikeActivity,
  createReplyLikeActivity,
} from './createActivity';

const { faults, store } = backend.project;

/**
 * A record of "notifications", by default an unread like from ana to "me". A larger number of
 * seconds makes it newer.
 */
function notice(seconds: number, fields: Fields = {}): Fields {
  const createdAt = new Timestamp(seconds);
  return { recipientId: 'me', senderId: 'ana', type: 'like', read: false, createdAt, ...fields };
}

/**
 * The same for "notificaciones", which names its people by path, its time `timestamp` and its
 * types in Spanish.
 */
function older(seconds: number, fields: Fields = {}): Fields {
  const timestamp = new Timestamp(seconds);
  return { receiverRef: '/users/me', senderRef: '/users/ana', type: 'seguidor', read: false, timestamp, ...fields };
}

/**
 * Gives records with equal fields at n0, n1 and so on, below the given collection.
 */
function many(path: string, count: number, fields: Fields): Record<string, Fields> {
  return Object.fromEntries(Array.from({ length: count }, (_, index) => [`${path}/n${index}`, fields]));
}

/**
 * Reads the store directly, whoever owns the notices, so those of other users are counted as well.
 */
function all() {
  return ['notifications', 'notificaciones'].flatMap((collection) => store.find({ collection }));
}

// Faults are cleared too, or a delay ordered by one test could slow the next.
beforeEach(async () => {
  faults.clear();
  store.clear();
  await enter('me');
});

describe('the list', () => {
  test('merges both collections at every change, without the copies', async () => {
    // "copy" names "copied" as its older self, so that one must not show up twice, and "others"
    // belongs to bo. By time this leaves new (5), old (4) and copy (2).
    put({
      'notifications/new': notice(5),
      'notifications/copy': notice(2, { legacyId: 'copied' }),
      'notifications/others': notice(9, { recipientId: 'bo' }),
      'notificaciones/copied': older(2),
      'notificaciones/old': older(4, { postId: 'v', senderRef: new Reference('users/bo'), message: 'Hola' }),
    });
    let items: ActivityItem[] = [];
    const deliver = vi.fn((delivered: ActivityItem[]) => {
      items = delivered;
    });
    const stop = subscribeToActivities(deliver);
    await eventually(() => expect(items.map(({ id }) => id)).toEqual(['new', 'legacy_old', 'copy']));
    // An older record comes out in the newer shape: "seguidor" turns into "follow", the post's id
    // also fills `videoId`, and the message is not taken over as text.
    expect(items[1]).toEqual({
      id: 'legacy_old',
      recipientId: 'me',
      senderId: 'bo',
      type: 'follow',
      postId: 'v',
      videoId: 'v',
      targetType: 'video',
      read: false,
      createdAt: expect.anything(),
      text: null,
    });
    // The single read covers the newer collection only, hence no "legacy_old".
    expect((await getActivities()).map(({ id }) => id)).toEqual(['new', 'copy']);

    await markActivityAsRead('new');
    await eventually(() => expect(unreadCount(items)).toBe(2));
    stop();
    // Counted after the stop, so that the next change can show that nothing more is delivered.
    const told = deliver.mock.calls.length;
    await markActivityAsRead('copy');
    expect(deliver).toHaveBeenCalledTimes(told);
  });

  test('holds at most 100 items, and none when nobody is signed in', async () => {
    // The five older records have the later time and take places 0 to 4, which leaves 95 places
    // for the other 101.
    put({ ...many('notifications', 101, notice(1)), ...many('notificaciones', 5, older(9)) });
    const deliver = vi.fn();
    const stop = subscribeToActivities(deliver);
    await eventually(() => {
      expect(deliver.mock.lastCall?.[0]).toHaveLength(100);
      expect(deliver.mock.lastCall?.[0][4].id).toBe('legacy_n4');
    });
    stop();
    await auth.signOut();
    // The empty list has to arrive during the call itself, since the next line doesn't wait.
    subscribeToActivities(deliver);
    expect(deliver).toHaveBeenLastCalledWith([]);
    expect(await getActivities()).toEqual([]);
  });

  test.each([
    [0, ''],
    [1, '1'],
    [99, '99'],
    [100, '99+'],
  ])('with %d unread items has the badge "%s"', (count, badge) => {
    // The two extra items must not count: one is read, and the other doesn't say.
    const unread = Array.from({ length: count }, (_, index) => ({ id: `${index}`, read: false }));
    expect(unreadBadge(unreadCount([{ id: 'read', read: true }, { id: 'unknown' }, ...unread]))).toBe(badge);
  });
});

describe('one notice', () => {
  test.each([
    ['markActivityAsRead', markActivityAsRead, { read: true }],
    ['deleteActivity', deleteActivity, undefined],
  ])('and its older copy change together (%s)', async (_, change, outcome) => {
    // The cases: "a" has a copy on each side, "b" exists only as an older record, "fake" points to
    // a notice of bo's, and the `legacyId` of "orphan" has a slash, so it is no document id.
    put({
      'notifications/a': notice(1, { legacyId: 'a' }),
      'notificaciones/a': older(1),
      'notificaciones/b': older(1),
      'notifications/fake': notice(1, { legacyId: 'bos' }),
      'notificaciones/bos': older(1, { receiverRef: '/users/bo' }),
      'notifications/orphan': notice(1, { legacyId: 'a/b' }),
    });
    // Ids that lead nowhere, even an empty one, must resolve quietly; a rejection would end the
    // test here.
    for (const id of ['a', 'legacy_b', 'fake', 'orphan', 'gone', 'legacy_gone', 'a/b', '']) await change(id);
    for (const path of ['notifications/a', 'notificaciones/a', 'notificaciones/b', 'notifications/fake']) {
      if (outcome) expect(stored(path)).toMatchObject(outcome);
      else expect(stored(path)).toBeUndefined();
    }
    // Being named by a notice of one's own gives no right to change somebody else's record.
    expect(stored('notificaciones/bos')).toEqual(older(1, { receiverRef: '/users/bo' }));
  });

  test('of somebody else stays as it is', async () => {
    put({ 'notifications/bos': notice(1, { recipientId: 'bo' }) });
    for (const change of [markActivityAsRead, deleteActivity]) {
      await expect(change('bos')).rejects.toThrow('NOTIFICATION_NOT_OWNED_BY_USER');
    }
    await auth.signOut();
    // Signed out, marking does nothing and resolves, whereas deleting rejects.
    await markActivityAsRead('bos');
    await expect(deleteActivity('bos')).rejects.toThrow('USER_NOT_AUTHENTICATED');
    expect(stored('notifications/bos')?.read).toBe(false);
  });
});

describe('all notices', () => {
  beforeEach(() => {
    // 451 and 3 notices make 454 for "me"; the one of bo's brings the store to 455.
    put({ ...many('notifications', 451, notice(1)), ...many('notificaciones', 3, older(1)) });
    put({ 'notifications/bos': notice(1, { recipientId: 'bo' }) });
  });

  test('are marked as read, more than fit into one write', async () => {
    await markAllActivitiesAsRead();
    expect(all().filter(({ fields }) => fields.read === false)).toHaveLength(1);
  });

  test('are marked although one gives way to a newer one meanwhile, which nobody has seen', async () => {
    // The delay holds the write back long enough for the store to change beneath it: n7 disappears
    // and a newer notice arrives before the marking is done.
    faults.order('firestore/write', { delayMs: 300 });
    const marking = markAllActivitiesAsRead();
    await reached('firestore/write');
    store.commit([{ kind: 'delete', path: 'notifications/n7' }]);
    put({ 'notifications/newer': notice(2) });
    await marking;
    // The missing n7 must not spoil the rest, and the newer notice must stay unread, as does bo's.
    const unread = all().filter(({ fields }) => fields.read === false);
    expect(unread.map(({ path }) => path).sort()).toEqual(['notifications/bos', 'notifications/newer']);
  });

  test('are deleted and counted', async () => {
    expect(await deleteAllActivities()).toBe(454);
    expect(all()).toHaveLength(1);
    expect(await deleteAllActivities()).toBe(0);
  });

  test('vanish from the open list without others taking their places', async () => {
    // Not those of "me": the SDK still knows some from the tests above.
    const ofEva = (index: number) => [`notifications/e${index}`, notice(index, { recipientId: 'eva' })] as const;
    // The seconds rise with the index, so e999 is the newest and the list starts with e999 to
    // e900.
    put(Object.fromEntries(Array.from({ length: 1000 }, (_, index) => ofEva(index))));
    await enter('eva');
    const lists: string[][] = [];
    const stop = subscribeToActivities((items) => lists.push(items.map(({ id }) => id)));
    await eventually(() => expect(lists.at(-1)).toHaveLength(100));
    const [newest = []] = lists;
    await deleteAllActivities();
    await eventually(() => expect(lists.at(-1)).toEqual([]));
    stop();
    // Each delivered list must be the beginning of the first one. It may shrink from its old end,
    // but an older notice must never move up into a freed place.
    for (const list of lists) expect(list).toEqual(newest.slice(0, list.length));
  });

  test('stay from the moment somebody else signs in', async () => {
    await enter('bo');
    await enter('me');
    // Signs bo in right after the first commit of the deletion. The listener removes itself first,
    // so later commits don't repeat this.
    const first = new Promise<void>((resolve) => {
      const stop = store.onCommit(() => {
        stop();
        resolve(enter('bo'));
      });
    });
    await Promise.all([expect(deleteAllActivities()).rejects.toThrow('session-changed'), first]);
    // Of 455 notices, 450 went with the first commit. The other 4 of "me" and the one of bo's
    // remain.
    expect(all()).toHaveLength(5);
    await auth.signOut();
    await expect(deleteAllActivities()).rejects.toThrow('unauthenticated');
  });
});

describe('telling others', () => {
  test.each([
    ['like', createLikeActivity, { postId: 'p' }],
    ['follow', createFollowActivity, {}],
    ['comment_like', createCommentLikeActivity, { postId: 'p', commentId: 'c' }],
    ['reply_like', createReplyLikeActivity, { postId: 'p', commentId: 'c', replyId: 'r' }],
  ])('of a %s', async (type, create, about) => {
    const byAna = { userRef: new Reference('users/ana') };
    // Stores what the notices tell of: "me" follows ana and has liked her post, comment and reply,
    // each of which refers to the one above it.
    put({
      ...{ 'users/ana': { followers: ['me'] }, 'posts/p': byAna, 'postLikes/p_me': {}, 'commentLikes/c_me': {} },
      'postComments/c': { ...byAna, postRef: new Reference('posts/p') },
      'commentReplies/r': { ...byAna, commentRef: new Reference('postComments/c') },
      'replyLikes/r_me': {},
    });
    await create({ recipientId: 'ana', ...about });
    // Neither a notice to oneself nor one sent while signed out may leave a record, so exactly one
    // is expected below.
    await create({ recipientId: 'me', ...about });
    await auth.signOut();
    await create({ recipientId: 'ana', ...about });
    // Ids that don't apply are stored as null: a like keeps postId "p" and has null for the
    // comment and the reply.
    const named = { postId: null, commentId: null, replyId: null, ...about, text: null };
    expect(all().map(({ fields }) => fields)).toEqual([
      { recipientId: 'ana', senderId: 'me', type, ...named, read: false, createdAt: expect.any(Timestamp) },
    ]);
  });

  test('fails aloud when it is refused', async () => {
    // The sender is ana, but "me" is signed in. The refusal has to reach the caller.
    const inAnasName = { recipientId: 'bo', senderId: 'ana', type: 'like' } as const;
    await expect(createActivity(inAnasName)).rejects.toMatchObject({ code: 'permission-denied' });
  });

  // The author is found in a reference, a path or a plain id. One's own video, an id with a space
  // and a missing author give no recipient.
  test.each([
    [{ userRef: { id: 'ana' } }, 'ana'],
    [{ userRef: '/users/ana' }, 'ana'],
    [{ userId: 'ana' }, 'ana'],
    [{ userId: 'me' }, undefined],
    [{ userId: 'a b' }, undefined],
    [{}, undefined],
  ])('of a like of %j reaches %s', (liked, recipient) => {
    expect(likeNotificationData('v', 'video', liked, 'me')?.recipientId).toBe(recipient);
  });

  test('of a liked video happens together with the like', async () => {
    const fields = { userRef: new Reference('users/ana'), visibility: 'public', moderation: { status: 'approved' } };
    put({ 'publicaciones/v': { ...fields, views: 1 } });
    const video = doc(db, 'publicaciones', 'v');
    // The last argument decides about the notice: the like sends one, the counted view doesn't.
    // The third call is refused as a whole, so the views stay at 1 + 1 = 2 and no second notice
    // appears.
    await commitVideoEngagement(video, { likedBy: ['me'] }, { userId: 'ana' }, 'me', true);
    await commitVideoEngagement(video, { views: increment(1) }, { userId: 'ana' }, 'me', false);
    await expect(commitVideoEngagement(video, { views: 99 }, { userId: 'ana' }, 'me', true)).rejects.toThrow();
    expect(stored('publicaciones/v')).toMatchObject({ likedBy: ['me'], views: 2 });
    const about = { type: 'like', postId: 'v', videoId: 'v', targetType: 'video', recipientId: 'ana' };
    expect(all().map((record) => record.fields)).toEqual([expect.objectContaining(about)]);
  });
});
