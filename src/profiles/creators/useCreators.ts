import { documentId, type QueryDocumentSnapshot, query } from 'firebase/firestore';
import { useCallback, useEffect, useMemo } from 'react';
import { COLLECTIONS } from '@/records/collections';
import { listOf } from '@/records/fields';
import { uidOf } from '@/records/uids';
import type { UserFields, UserRecord } from '@/records/user';
import { readRecordPage } from '@/services/data/readRecord';
import { orderBy, recordsIn } from '@/services/data/records';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { useMyFollowing } from '@/services/follows/useFollow';
import { useMe, useMyPart } from '@/services/people/me';
import { isListedPerson } from '@/services/people/userRecord';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useUid } from '@/services/session';
import { showAlert } from '@/shell/dialogs/showAlert';
import { LOADING, type Load } from '@/state/load';
import { type CreatorFilter, selectCreators } from './selectCreators';

const PAGE_SIZE = 50;

function readUsers(after?: QueryDocumentSnapshot<UserFields>) {
  return readRecordPage(query(recordsIn(COLLECTIONS.users), orderBy(documentId())), PAGE_SIZE, after);
}

/** The users loaded so far that pass the filter. */
export function useCreators(filter: CreatorFilter) {
  const { load: pages, refresh, change } = usePagedLoad(['creators'], readUsers);
  const uid = useUid();
  const following = useMyFollowing();
  const safety = useSafetyPreferences();
  const blockedInRecord = useMyPart((me) => me?.blockedUsers);

  const lacksOwnRecord = useMe().state === 'error';
  useEffect(() => {
    if (lacksOwnRecord) showAlert('No se pudo completar');
  }, [lacksOwnRecord]);

  // Without `more`: a further page would be sorted in among the others, so only the user's press asks for it.
  const load = useMemo((): Load<UserRecord> => {
    if (pages.state !== 'ready') return pages;
    if (!safety.ready) return LOADING;
    const blocked = new Set([...listOf(blockedInRecord), ...safety.blockedUsers]);
    const allowed = pages.items.filter((user) => isListedPerson(user) && !blocked.has(user.id));
    return { state: 'ready', items: selectCreators(allowed, { ...filter, uid, following: following ?? [] }) };
  }, [pages, safety, blockedInRecord, filter, uid, following]);

  /** Moves the count on a creator's card after a follow or an unfollow. */
  const countFollow = useCallback(
    (creatorId: string, isFollowing: boolean) => {
      const counted = (creator: UserRecord) => {
        const others = listOf(creator.followers).filter((entry) => uidOf(entry) !== uid);
        return { ...creator, followers: isFollowing ? [...others, uid] : others };
      };
      change((creators) => creators.map((creator) => (creator.id === creatorId ? counted(creator) : creator)));
    },
    [change, uid],
  );

  return { load, refresh, countFollow, paging: pages.state === 'ready' ? pages : undefined };
}
