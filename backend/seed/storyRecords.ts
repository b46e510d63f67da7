import { PEOPLE } from './people.ts';
import { APPROVED, fansOf, type Records, type Seeding } from './seeding.ts';
import { STORIES } from './stories.ts';

const LIFE_HOURS = 24;

export function storyRecords(seeding: Seeding): Records {
  return Object.fromEntries(
    STORIES.map(({ id, by, media, hoursAgo, likes }) => [
      `stories/${id}`,
      {
        ...APPROVED,
        visibility: 'public',
        userId: by,
        username: PEOPLE.find(({ uid }) => uid === by)?.username ?? '',
        avatar: seeding.media(`avatar-${by}.jpg`),
        mediaUrl: seeding.media(media),
        mediaType: media.endsWith('.mp4') ? 'video' : 'image',
        views: fansOf(id, by, likes + 2),
        likes: fansOf(id, by, likes),
        replies: 0,
        shares: 0,
        createdAt: seeding.hoursAgo(hoursAgo),
        expiresAt: seeding.hoursAgo(hoursAgo - LIFE_HOURS),
      },
    ]),
  );
}
