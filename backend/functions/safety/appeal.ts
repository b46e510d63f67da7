import { Refusal } from '../../errors.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { Timestamp } from '../../firestore/model.ts';
import { invalid, recordId, text } from '../../http/fields.ts';
import type { Callable } from '../callable.ts';

const SHORTEST_TEXT = 5;

/** Asks staff to look again at a decision on one's own content. */
export const appeal: Callable = {
  name: 'appeal',
  run({ project, caller }, data) {
    const path = `moderationQueue/${recordId(data, 'caseId')}`;
    const appealText = text(data, 'text', { max: 1000 });
    if (appealText.trim().length < SHORTEST_TEXT) throw invalid('text');
    const { ownerId, status } = project.store.get(path)?.fields ?? {};
    if (ownerId !== caller.uid) throw new Refusal('PERMISSION_DENIED', 'This is no case of yours.');
    if (status !== 'flagged' && status !== 'rejected') {
      throw new Refusal('FAILED_PRECONDITION', 'Only hidden or rejected content can be appealed.');
    }
    project.store.commit([
      merge(path, { appealText, appealStatus: 'pending', appealReviewNote: '', updatedAt: Timestamp.now() }),
    ]);
    return null;
  },
};
