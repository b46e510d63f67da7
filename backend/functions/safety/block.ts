import { having } from '../../firestore/commonFilters.ts';
import { merge } from '../../firestore/commonWrites.ts';
import type { Filter, Write } from '../../firestore/model.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import { flag, has, invalid, recordId, text } from '../../http/fields.ts';
import { noticesFrom } from '../../workers/sentNotices.ts';
import type { Callable } from '../callable.ts';
import { setListed } from './lists.ts';
import { OPEN_REPORTS } from './reportedContent.ts';

export const block: Callable = {
  name: 'block',
  run({ project, caller }, data) {
    const uid = recordId(data, 'uid');
    if (uid === caller.uid) throw invalid('uid');
    const reason = has(data, 'reason') ? text(data, 'reason', { max: 500 }).trim() : '';
    const blocked = flag(data, 'blocked');
    setListed(project, caller.uid, 'blockedUsers', uid, blocked);
    if (blocked) removeNotices(project.store, caller.uid, uid);
    if (blocked && reason) markReports(project.store, caller.uid, uid);
    return null;
  },
};

/** The inbox reads only its newest notices, so those of somebody blocked would push all others out. */
function removeNotices(store: DocumentStore, recipientId: string, senderId: string): void {
  const notices = noticesFrom(store, senderId, recipientId);
  if (notices.length > 0) store.commit(notices.map(({ path }): Write => ({ kind: 'delete', path })));
}

/** Shows staff that the user went on to block whom they had reported. */
function markReports(store: DocumentStore, reporterId: string, reportedUserId: string): void {
  const all: Filter[] = [having({ reporterId, reportedUserId }), OPEN_REPORTS];
  const reports = store.find({ collection: 'reports', where: { all } });
  if (reports.length > 0) store.commit(reports.map(({ path }) => merge(path, { abusiveBlock: true })));
}
