import { isRestricted } from '@/records/reviewState';
import type { Story } from '../story';

export interface StoryRing {
  userId: string;
  kind: 'mine' | 'followed' | 'suggested';
  /** The story that a tap opens: the newest unseen one, else the newest. */
  story?: Story;
  unseen: boolean;
}

interface People {
  uid: string;
  following: readonly string[];
  suggested: readonly string[];
}

/** The own ring, then the followed people with unseen stories, with seen ones and without any, then suggestions. */
export function storyRings(stories: readonly Story[], { uid, following, suggested }: People): StoryRing[] {
  const ringOf = (userId: string, kind: StoryRing['kind']): StoryRing => {
    const own = stories.filter((story) => story.userId === userId && !isRestricted(story.review));
    const unseen = kind === 'mine' ? undefined : own.find(({ views }) => !views.includes(uid));
    return { userId, kind, story: unseen ?? own[0], unseen: unseen !== undefined };
  };
  const followed = following.map((userId) => ringOf(userId, 'followed'));
  return [
    ringOf(uid, 'mine'),
    ...followed.sort((one, other) => getPriority(one) - getPriority(other)),
    ...suggested.filter((userId) => !following.includes(userId)).map((userId) => ringOf(userId, 'suggested')),
  ];
}

function getPriority({ unseen, story }: StoryRing): number {
  if (unseen) return 0;
  return story ? 1 : 2;
}
