import { missionDayKey, missionWeekKey } from '../../src/records/missionKeys.ts';
import { settledUser } from '../functions/userRecord.ts';
import type { Video } from './content.ts';
import { DEMO_UID, PEOPLE } from './people.ts';
import { personRef, type Records, type Seeding } from './seeding.ts';

/** What Álex has seen and earned so far: a mission waits to be claimed, and his coins reach for a frame and a badge. */
const demoProgress = () => ({
  interests: { musica: 14, gaming: 9, educacion: 4 },
  coins: 6340,
  xp: 3220,
  level: 22,
  dailyStreak: 4,
  dailyProgress: { watchVideos: 3, likes: 3, comments: 0, shares: 1 },
  weeklyProgress: { watchVideos: 27, uploadVideos: 0 },
  claimedMissions: ['daily_share_1'],
  lastMissionReset: missionDayKey(),
  lastWeeklyReset: missionWeekKey(),
  equippedFrame: 'frog',
});

export function userRecords(seeding: Seeding, videos: readonly Video[]): Records {
  const records: Records = { [`serverReferrals/${DEMO_UID}`]: { friends: 3 } };
  for (const person of PEOPLE) {
    const { uid, bio, country, category, verified = false, seenHoursAgo } = person;
    const own = videos.filter(({ by }) => by === uid);
    records[`users/${uid}`] = {
      ...settledUser(person.username, person.name),
      biografia: bio,
      bio,
      country,
      category,
      verified,
      online: seenHoursAgo === 0,
      lastSeen: seeding.hoursAgo(seenHoursAgo),
      photo_url: seeding.media(`avatar-${uid}.jpg`),
      banner_url: seeding.media(`${person.banner}.jpg`),
      preferences: { categories: [...person.interests], topics: [...person.topics] },
      following: [...person.follows],
      followers: PEOPLE.filter(({ follows }) => follows.includes(uid)).map((follower) => follower.uid),
      views: own.reduce((sum, video) => sum + video.views, 0),
      createdAt: seeding.hoursAgo(person.joinedDaysAgo * 24),
      ...(uid === DEMO_UID ? demoProgress() : {}),
    };
    for (const followed of person.follows) {
      records[`follows/${uid}_${followed}`] = {
        followerId: uid,
        followingId: followed,
        followerRef: personRef(uid),
        followingRef: personRef(followed),
        createdAt: seeding.hoursAgo(person.joinedDaysAgo * 12),
      };
    }
  }
  return records;
}
