import { collection, orderBy, where } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { useLiveQuery } from '@/services/data/useLive';
import { db } from '@/shell/backend/firebase';

/** The approved replies to a story, the newest first. */
export function useStoryReplies(storyId: string) {
  return useLiveQuery(['storyReplies', storyId], () =>
    moderatedQuery(
      collection(db, COLLECTIONS.storyReplies),
      where('storyId', '==', storyId),
      orderBy('createdAt', 'desc'),
    ),
  );
}
