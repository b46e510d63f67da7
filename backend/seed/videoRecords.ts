import { buildSearchKeywords, normalizeSearchText } from '../../src/records/searchText.ts';
import type { Fields } from '../firestore/model.ts';
import { CLIPS } from './clips.ts';
import type { Comment, Video } from './content.ts';
import { LIKED_VIDEOS, SAVED_VIDEOS } from './inbox.ts';
import { DEMO_UID, PEOPLE } from './people.ts';
import { APPROVED, fansOf, personRef, type Records, type Seeding } from './seeding.ts';

export function videoRecords(seeding: Seeding, videos: readonly Video[]): Records {
  const records: Records = {};
  for (const video of videos) {
    const path = `publicaciones/${video.id}`;
    records[path] = videoFields(seeding, video);
    const { comments = [] } = video;
    comments.forEach((comment, index) => {
      const hoursAgo = video.hoursAgo * (0.9 - (0.7 * index) / comments.length);
      const id = `${video.id}-${index + 1}`;
      records[`${path}/comments/${id}`] = commentFields(seeding, comment, hoursAgo);
      comment.replies?.forEach((reply, place) => {
        records[`${path}/comments/${id}-${place + 1}`] = {
          ...commentFields(seeding, reply, hoursAgo * 0.8 ** (place + 1)),
          parentId: id,
          rootId: id,
          replyToName: usernameOf(comment.by),
        };
      });
    });
  }
  return records;
}

function videoFields(seeding: Seeding, video: Video): Fields {
  const { id, by, title, text, category, subcategory = '' } = video;
  const { seconds, upright } = CLIPS[video.clip];
  const kind = upright ? 'short' : 'video';
  const address = seeding.media(`${video.clip}.mp4`);
  const tags = [...text.matchAll(/#(\w+)/g)].map(([, tag = '']) => tag);
  const hashtags = tags.map((tag) => `#${tag}`);
  const likedBy = [...fansOf(id, by, video.likes), ...(LIKED_VIDEOS.includes(id) ? [DEMO_UID] : [])];
  return {
    ...APPROVED,
    visibility: video.visibility ?? 'public',
    contentType: kind,
    kind,
    text: title,
    description: text,
    category,
    categoria: category,
    subcategory,
    subcategoria: subcategory,
    hashtags,
    hashtagsNormalized: tags,
    recommendationTopics: [
      ...new Set([normalizeSearchText(category), normalizeSearchText(subcategory), ...tags]),
    ].filter(Boolean),
    searchTitle: normalizeSearchText(title),
    searchDescription: normalizeSearchText(text),
    searchCategory: normalizeSearchText(category),
    searchSubcategory: normalizeSearchText(subcategory),
    searchKeywords: buildSearchKeywords([title, text, category, subcategory, ...hashtags]),
    videoPath: address,
    videoUrl: address,
    compressedVideo: address,
    processed: true,
    thumbnail: seeding.media(`${video.cover ?? video.clip}.jpg`),
    trimStart: 0,
    trimEnd: seconds * 1000,
    duration: seconds,
    commentsEnabled: true,
    videoHidden: false,
    views: video.views,
    likes: likedBy.length,
    likedBy: likedBy.map(personRef),
    savedBy: SAVED_VIDEOS.includes(id) ? [DEMO_UID] : [],
    saved: Number(SAVED_VIDEOS.includes(id)),
    share: Math.round(video.views / 90),
    userRef: personRef(by),
    createdAt: seeding.hoursAgo(video.hoursAgo),
  };
}

function commentFields(seeding: Seeding, { by, text, likes = 0, emoji, picture }: Comment, hoursAgo: number): Fields {
  const likedBy = fansOf(text, by, likes);
  return {
    ...APPROVED,
    text,
    image: picture ? seeding.media(`${picture}.jpg`) : null,
    imageType: picture ? 'image' : null,
    premiumEmojiId: emoji ? `vesk-${emoji}` : null,
    userId: by,
    userName: usernameOf(by),
    userAvatar: seeding.media(`avatar-${by}.jpg`),
    parentId: null,
    rootId: null,
    replyToName: null,
    likedBy,
    likesCount: likedBy.length,
    createdAt: seeding.hoursAgo(hoursAgo),
  };
}

function usernameOf(uid: string): string {
  return PEOPLE.find((person) => person.uid === uid)?.username ?? '';
}
