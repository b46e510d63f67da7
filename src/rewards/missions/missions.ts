/*
 * Defines the daily and weekly missions and judges how far a user has come with one. A mission
 * names the counter that measures it; `missionEntry` reads that counter and the claim list from a
 * record, and both the screen and the claim rely on its answer. It checks no dates: the caller
 * must first bring the record into the current day and week, or old counters would still count.
 */
import { countOf, fieldsOf, textsOf } from '@/records/fields';
import type { UserFields } from '@/records/user';

export interface Mission {
  /** Stored in `claimedMissions`. Its first word tells the reset which period it belongs to. */
  id: `${'daily' | 'weekly'}_${string}`;
  icon: string;
  title: string;
  description: string;
  /**
   * `['dailyProgress', 'likes']` is read as `user.dailyProgress.likes`. Both periods may use the
   * same name, as with `watchVideos`, since each has its own counters.
   */
  counter: readonly [period: 'dailyProgress' | 'weeklyProgress', name: string];
  /**
   * The count that completes the mission, and the cap for `progress`.
   */
  total: number;
  /** This many coins, and as much experience. */
  reward: number;
}

/**
 * Claims are matched by id, so renaming one makes a mission that was already claimed in this
 * period claimable again.
 */
export const DAILY_MISSIONS: readonly Mission[] = [
  {
    id: 'daily_watch_5',
    icon: '▶️',
    title: 'Ve 5 videos',
    description: 'Mira 5 videos por al menos 10 segundos',
    counter: ['dailyProgress', 'watchVideos'],
    total: 5,
    reward: 100,
  },
  {
    id: 'daily_like_3',
    icon: '❤️',
    title: 'Dale like a 3 videos',
    description: 'Dale like a 3 videos diferentes',
    counter: ['dailyProgress', 'likes'],
    total: 3,
    reward: 80,
  },
  {
    id: 'daily_comment_2',
    icon: '💬',
    title: 'Comenta en 2 videos',
    description: 'Deja 2 comentarios',
    counter: ['dailyProgress', 'comments'],
    total: 2,
    reward: 100,
  },
  {
    id: 'daily_share_1',
    icon: '↪️',
    title: 'Comparte 1 video',
    description: 'Comparte con tus amigos',
    counter: ['dailyProgress', 'shares'],
    total: 1,
    reward: 50,
  },
];

export const WEEKLY_MISSIONS: readonly Mission[] = [
  {
    id: 'weekly_watch_50',
    icon: '🎬',
    title: 'Ve 50 videos',
    description: 'Mira 50 videos esta semana',
    counter: ['weeklyProgress', 'watchVideos'],
    total: 50,
    reward: 500,
  },
  {
    id: 'weekly_upload_1',
    icon: '🎥',
    title: 'Sube 1 video',
    description: 'Publica un video esta semana',
    counter: ['weeklyProgress', 'uploadVideos'],
    total: 1,
    reward: 300,
  },
];

export interface MissionEntry extends Mission {
  /** Never above the target. */
  progress: number;
  /**
   * Depends on the counter alone, so it stays true after the claim.
   */
  completed: boolean;
  claimed: boolean;
}

/** How the mission stands in a user's record. */
export function missionEntry(mission: Mission, user: UserFields): MissionEntry {
  const [period, name] = mission.counter;
  // The cap lets the equality below mean "reached or passed": 7 of 5 becomes 5 and is complete,
  // while 2 of 3 stays 2 and isn't.
  const progress = Math.min(countOf(fieldsOf(user[period])[name]), mission.total);
  const claimed = textsOf(user.claimedMissions).includes(mission.id);
  return { ...mission, progress, completed: progress === mission.total, claimed };
}
