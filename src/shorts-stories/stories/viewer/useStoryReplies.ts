import { COLLECTIONS } from '@/records/collections';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { orderBy, recordsIn, where } from '@/services/data/records';
import { useLiveQuery } from '@/services/data/useLive';

/** The approved replies to a story, the newest first. */
export function useStoryReplies(storyId: string) {
  return useLiveQuery(['storyReplies', storyId], () =>
    moderatedQuery(recordsIn(COLLECTIONS.storyReplies), where('storyId', '==', storyId), orderBy('createdAt', 'desc')),
  );
}
