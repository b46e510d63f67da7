import { normalizeSearchText, searchKeywords } from '../../src/records/searchText.ts';
import { type Fields, Reference, type Timestamp } from '../firestore/model.ts';
import type { Comment, Post } from './content.ts';
import { LIKED_POSTS } from './inbox.ts';
import { DEMO_UID, PEOPLE } from './people.ts';
import { APPROVED, fansOf, personRef, type Records, type Seeding } from './seeding.ts';

export function postRecords(seeding: Seeding, posts: readonly Post[]): Records {
  const records: Records = {};
  for (const post of posts) {
    const { id, by, comments = [] } = post;
    const likedBy = [...fansOf(id, by, post.likes), ...(LIKED_POSTS.includes(id) ? [DEMO_UID] : [])];
    records[`posts/${id}`] = { ...postFields(seeding, post), likes: likedBy.length };
    for (const uid of likedBy) {
      records[`postLikes/${id}_${uid}`] = {
        postRef: new Reference(`posts/${id}`),
        userRef: personRef(uid),
        createdAt: seeding.hoursAgo(post.hoursAgo / 2),
      };
    }
    comments.forEach((comment, index) => {
      const hoursAgo = post.hoursAgo * (0.9 - (0.7 * index) / comments.length);
      const path = `postComments/${id}-${index + 1}`;
      const { replies = [] } = comment;
      records[path] = {
        ...commentFields(seeding, comment, hoursAgo),
        postRef: new Reference(`posts/${id}`),
        replies: replies.length,
      };
      Object.assign(records, likesOf('commentLikes', 'commentRef', path, comment, seeding.hoursAgo(hoursAgo / 2)));
      replies.forEach((reply, place) => {
        const replyPath = `commentReplies/${id}-${index + 1}-${place + 1}`;
        records[replyPath] = { ...commentFields(seeding, reply, hoursAgo * 0.8), commentRef: new Reference(path) };
        Object.assign(records, likesOf('replyLikes', 'replyRef', replyPath, reply, seeding.hoursAgo(hoursAgo / 2)));
      });
    });
  }
  return records;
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
    searchKeywords: searchKeywords([
      text,
      location,
      author?.name,
      author?.username,
      ...hashtags,
      poll?.question,
      ...options.map((option) => option.text),
    ]),
    userRef: personRef(by),
  };
}

function commentFields(seeding: Seeding, { by, text, likes = 0 }: Comment, hoursAgo: number): Fields {
  return {
    ...APPROVED,
    userRef: personRef(by),
    text,
    likes: fansOf(text, by, likes).length,
    createdAt: seeding.hoursAgo(hoursAgo),
    updatedAt: seeding.hoursAgo(hoursAgo),
    edited: false,
    deleted: false,
  };
}

function likesOf(collection: string, field: string, path: string, comment: Comment, createdAt: Timestamp): Records {
  const liked = new Reference(path);
  return Object.fromEntries(
    fansOf(comment.text, comment.by, comment.likes ?? 0).map((uid) => [
      `${collection}/${liked.id}_${uid}`,
      { [field]: liked, userRef: personRef(uid), createdAt },
    ]),
  );
}
