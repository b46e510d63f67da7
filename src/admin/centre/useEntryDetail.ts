import { limit } from 'firebase/firestore';
import { useEffect } from 'react';
import { COLLECTIONS } from '@/records/collections';
import { fieldsOf, listOf } from '@/records/fields';
import { isRecordId } from '@/records/recordId';
import { moderatedQuery } from '@/services/data/moderatedAccess';
import { orderBy, recordsIn } from '@/services/data/records';
import { useLiveQuery } from '@/services/data/useLive';
import { useLoad } from '@/services/data/useLoad';
import { loadedValue } from '@/state/load';
import { ADMIN_LOAD, adminRequest } from '../adminRequest';
import { isGone } from '../changes';
import { type ReviewItem, reviewItemOf } from '../reviewItem';
import type { Opened } from './useReviewCentre';

/** Names the load of an open entry's detail. */
export const ENTRY_DETAIL = 'reviewDetail';

const KINDS_WITH_DETAIL = ['moderation', 'appeals', 'reports', 'content', 'accounts', 'support'];
const MOST_MESSAGES = 100;

/** Completes the open entry with its detail. If that fails, the entry stays as it was listed. */
export function useEntryDetail({ item, turn }: Opened, showError: (phrase: string) => void) {
  const enabled = KINDS_WITH_DETAIL.includes(item.kind);
  const { load } = useLoad([ENTRY_DETAIL, turn], () => readDetail(item), { ...ADMIN_LOAD, enabled });
  const isConversation = item.kind === 'support' && isRecordId(item.id);
  const live = useLiveQuery(isConversation ? ['supportMessages', item.id] : null, () => newestMessages(item.id));

  const gone = isGone(load);
  const hasFailed = (load.state === 'error' && !gone) || live.state === 'error';
  useEffect(() => {
    if (hasFailed) showError('No se pudo completar');
  }, [hasFailed, showError]);

  const detail = loadedValue(load);
  return {
    loading: enabled && load.state === 'loading',
    gone,
    item: detail?.item ?? item,
    /** Of a support conversation, oldest first. */
    messages: live.state === 'ready' ? [...live.items].reverse() : (detail?.messages ?? []),
  };
}

function readDetail(item: ReviewItem) {
  return adminRequest({ op: 'detail', kind: item.kind, id: item.id, collection: item.collection }, (answer) => ({
    item: reviewItemOf({ ...item.fields, ...fieldsOf(answer.item) }),
    messages: listOf(answer.messages).map(fieldsOf),
  }));
}

function newestMessages(uid: string) {
  const messages = recordsIn(COLLECTIONS.supportChats, uid, 'messages');
  return moderatedQuery(messages, orderBy('createdAt', 'desc'), limit(MOST_MESSAGES));
}
