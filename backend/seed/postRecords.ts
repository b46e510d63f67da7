import { buildSearchKeywords, normalizeSearchText } from '../../src/records/searchText.ts';
import { type Fields, Reference, type Timestamp } from '../firestore/model.ts';
import type { Comment, Post } from './content.ts';
import { LIKED_POSTS } from './inbox.ts';
import { DEMO_UID, PEOPLE } from './people.ts';
import { APPROVED, fansOf, personRef, type Records, type Seeding } from './seeding.ts';

/** Where the likes of each kind of record lie, and how they name it. */
const LIKES = {
  posts: { collection: 'postLikes', field: 'postRef' },
  postComments: { collection: 'commentLikes', field: 'commentRef' },
  commentReplies: { collection: 'replyLikes', field: 'replyRef' },
};

type Likeable = keyof typeof LIKES;

export function postRecords(seeding: Seeding, posts: readonly Post[]): Records {
  const records: Records = {};
  for (const post of posts) {
    const { id, by, likes, hoursAgo } = post;
    const likedBy = [...fansOf(id, by, likes), ...(LIKED_POSTS.includes(id) ? [DEMO_UID] : [])];
    Object.assign(
      records,
      likedRecord('posts', id, postFields(seeding, post), likedBy, seeding.hoursAgo(hoursAgo / 2)),
      commentRecords(seeding, post),
    );
  }
  return records;
}

function commentRecords(seeding: Seeding, { id, hoursAgo, comments = [] }: Post): Records {
  const records: Records = {};
  const add = (kind: Likeable, recordId: string, comment: Comment, age: number, more: Fields) => {
    const fields = { ...commentFields(seeding, comment, age), ...more };
    const likedBy = fansOf(comment.text, comment.by, comment.likes ?? 0);
    Object.assign(records, likedRecord(kind, recordId, fields, likedBy, seeding.hoursAgo(age / 2)));
  };
  comments.forEach((comment, index) => {
    const { replies = [] } = comment;
    const commentId = `${id}-${index + 1}`;
    const age = hoursAgo * (0.9 - (0.7 * index) / comments.length);
    add('postComments', commentId, comment, age, { postRef: new Reference(`posts/${id}`), replies: replies.length });
    replies.forEach((reply, place) => {
      const commentRef = new Reference(`postComments/${commentId}`);
      add('commentReplies', `${commentId}-${place + 1}`, reply, age * 0.8, { commentRef });
    });
  });
  return records;
}

/** The record with its count, and each like. */
function likedRecord(
  kind: Likeable,
  id: string,
  fields: Fields,
  likedBy: readonly string[],
  likedAt: Timestamp,
): Records {
  const path = `${kind}/${id}`;
  const { collection, field } = LIKES[kind];
  const likes = likedBy.map((uid) => [
    `${collection}/${id}_${uid}`,
    { [field]: new Reference(path), userRef: personRef(uid), createdAt: likedAt },
  ]);
  return { [path]: { ...fields, likes: likedBy.length }, ...Object.fromEntries(likes) };
}

function postFields(seeding: Seeding, post: Post): Fields {
  const { by, text, images = [], poll, location = '', hashtags = [], comments = [] } = post;
  const author = PEOPLE.find(({ uid }) => uid === by);
  const options = poll?.options.map(([option, votes], index) => ({ id: `${index + 1}`, text: option, votes })) ?? [];
  return {
    ...APPROVED,
    type: poll ? 'poll' : 'image',
    allowComments: true,
    allowLikes: true,
    allowShare: true,
    comments: comments.length,
    saved: 0,
    share: 0,
    views: post.views,
    createdAt: seeding.hoursAgo(post.hoursAgo),
    updatedAt: seeding.hoursAgo(post.hoursAgo),
    deleted: false,
    status: 'active',
    pinned: false,
    text,
    images: images.map((image) => seeding.media(`${image}.jpg`)),
    video: null,
    videoThumbnail: null,
    duration: 0,
    poll: poll ? { question: poll.question, options } : null,
    location,
    visibility: 'public',
    hashtags: [...hashtags],
    mentions: [],
    searchText: normalizeSearchText(text),
    searchLocation: normalizeSearchText(location),
    searchUser: normalizeSearchText(author?.name),
    searchUsername: normalizeSearchText(author?.username),
    searchKeywords: buildSearchKeywords([
      text,
      location,
      author?.name,
      author?.username,
      ...hashtags,
      poll?.question,
      ...options.map((option) => option.text),
    ]),
    userRef: personRef(by),
    ...(post.sound && {
      contentType: 'photo',
      shortFormat: 'photos',
      title: text,
      thumbnail: seeding.media(`${images[0]}.jpg`),
      mediaUrl: seeding.media(`${post.sound}.mp4`),
    }),
  };
}

function commentFields(seeding: Seeding, { by, text }: Comment, hoursAgo: number): Fields {
  return {
    ...APPROVED,
    userRef: personRef(by),
    text,
    createdAt: seeding.hoursAgo(hoursAgo),
    updatedAt: seeding.hoursAgo(hoursAgo),
    edited: false,
    deleted: false,
  };
}
