import { REPORT_REASONS, type ReportReason } from '../../../src/records/reportReasons.ts';
import { ownerOf } from '../../access/people.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { type Filter, Timestamp } from '../../firestore/model.ts';
import { choice, has, text } from '../../http/fields.ts';
import type { Project } from '../../project.ts';
import { caseOf } from '../../workers/awaitsReview.ts';
import { type Callable, requireVerified } from '../callable.ts';
import { reportedContent } from './reportedContent.ts';

/** This many reports with the same reason hide a video until staff have reviewed it. */
const REPORTS_TO_SUSPEND = 20;

const REASONS: readonly ReportReason[] = REPORT_REASONS.map(({ id }) => id);

/** Files a report for the review centre. A user has one report per record; reporting again updates it. */
export const report: Callable = {
  name: 'report',
  run(context, data) {
    requireVerified(context);
    const { project, caller } = context;
    const { kind, id, path } = reportedContent(data);
    const reason = choice(data, 'reason', REASONS);
    const description = has(data, 'description') ? text(data, 'description', { max: 2000 }) : '';

    const filed = `reports/${path.replaceAll('/', '_')}_${caller.uid}`;
    if (project.store.get(filed)) {
      project.store.commit([merge(filed, { reason, description })]);
      return null;
    }
    const content = project.store.get(path)?.fields;
    const createdAt = Timestamp.now();
    project.store.commit([
      merge(filed, {
        kind,
        contentId: id,
        contentPath: path,
        reportedUserId: kind === 'profile' ? id : ownerOf(content ?? {}),
        reporterId: caller.uid,
        reason,
        description,
        status: 'pending',
        createdAt,
      }),
    ]);
    if (kind === 'video' && content && hasTooManyReports(project, path, reason)) {
      project.store.commit([
        merge(path, { moderation: { status: 'hidden' } }),
        merge(caseOf(path), {
          ownerId: ownerOf(content),
          title: content.title ?? content.text ?? '',
          status: 'pending',
          reportSuspension: { active: true },
          suspendedAt: createdAt,
          updatedAt: createdAt,
        }),
      ]);
    }
    return null;
  },
};

/** Counts only reports since the last suspension, so that those which staff have judged don't suspend it again. */
function hasTooManyReports({ store }: Project, contentPath: string, reason: ReportReason): boolean {
  const judged = store.get(caseOf(contentPath))?.fields.suspendedAt;
  const all: Filter[] = [
    { field: ['contentPath'], op: '==', value: contentPath },
    { field: ['reason'], op: '==', value: reason },
    ...(judged ? [{ field: ['createdAt'], op: '>', value: judged } as const] : []),
  ];
  return store.count({ collection: 'reports', where: { all } }) >= REPORTS_TO_SUSPEND;
}
