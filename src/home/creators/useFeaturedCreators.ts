import { limit, query } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { firstPicture } from '@/records/displayImage';
import { firstFilled } from '@/records/fields';
import { uidsOf } from '@/records/uids';
import type { UserRecord } from '@/records/user';
import { readRecords } from '@/services/data/readRecord';
import { recordsIn } from '@/services/data/records';
import { useLoad } from '@/services/data/useLoad';
import { isListedPerson, type Person, personOf } from '@/services/people/userRecord';
import { useUid } from '@/services/session';
import { loadedValue } from '@/state/load';

const SAMPLE_SIZE = 30;
const MOST_CREATORS = 10;

export interface FeaturedCreator {
  uid: string;
  person: Person;
  banner: string | undefined;
  category: string;
  followerIds: readonly string[];
}

/** The most followed among a small sample of users. Empty while they load, and after a failure. */
export function useFeaturedCreators(): readonly FeaturedCreator[] {
  const me = useUid();
  // Home builds its list anew for each tab and refresh, and a rail that came later would push the rows down.
  const options = { remembers: true, log: 'FEATURED CREATORS' };
  const { load } = useLoad(['featuredCreators'], () => readFeaturedCreators(me), options);
  return loadedValue(load) ?? [];
}

async function readFeaturedCreators(me: string | null): Promise<FeaturedCreator[]> {
  const users = await readRecords(query(recordsIn(COLLECTIONS.users), limit(SAMPLE_SIZE)));
  return users
    .filter((user) => user.id !== me && isListedPerson(user))
    .map(creatorOf)
    .sort((a, b) => b.followerIds.length - a.followerIds.length)
    .slice(0, MOST_CREATORS);
}

function creatorOf(user: UserRecord): FeaturedCreator {
  return {
    uid: user.id,
    person: personOf(user),
    banner: firstPicture(user, ['banner_url', 'banner']),
    category: firstFilled(user, ['category']),
    followerIds: uidsOf(user.followers),
  };
}
