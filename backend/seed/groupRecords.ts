import { groupPath, memberPath, postPath, type Standing } from '../functions/groups/storage.ts';
import { DEMO_GROUPS } from './groups.ts';
import type { Records, Seeding } from './seeding.ts';

export function groupRecords(seeding: Seeding): Records {
  const records: Records = {};
  for (const { id: groupId, owner, daysAgo, members, requesters = [], posts, ...draft } of DEMO_GROUPS) {
    const hoursAfterFounding = (hours: number) => seeding.hoursAgo(daysAgo * 24 - hours);
    const counts = { memberCount: members.length + 1, postCount: posts.length };
    records[groupPath(groupId)] = { ...draft, ...counts, ownerId: owner, createdAt: hoursAfterFounding(0) };

    for (const [place, uid] of [owner, ...members, ...requesters].entries()) {
      const standing: Standing = uid === owner ? 'owner' : members.includes(uid) ? 'member' : 'requester';
      records[memberPath(groupId, uid)] = { groupId, uid, standing, createdAt: hoursAfterFounding(place) };
    }
    for (const [place, [authorId, hoursAgo, text]] of posts.entries()) {
      records[postPath(`${groupId}-${place}`)] = { groupId, authorId, text, createdAt: seeding.hoursAgo(hoursAgo) };
    }
  }
  return records;
}
