import { ownerOf } from '../../../src/records/author.ts';
import { REPORT_REASONS, type ReportReason } from '../../../src/records/reportReasons.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { type Filter, Timestamp, type Write } from '../../firestore/model.ts';
import { choice, has, text } from '../../http/fields.ts';
import type { Project } from '../../project.ts';
import { caseAbout, caseChange, waitsForStaff } from '../../workers/cases.ts';
import { newNotice } from '../../workers/newNotice.ts';
import { type Callable, requireVerified } from '../callable.ts';
import { OPEN_REPORTS, reportedContent, reportedText } from './reportedContent.ts';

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
    const content = project.store.get(path);
    const createdAt = Timestamp.now();
    project.store.commit([
      merge(filed, {
        kind,
        contentId: id,
        contentPath: path,
        reportedUserId: kind === 'profile' ? id : ownerOf(content?.fields ?? {}),
        reportedText: reportedText(content),
        reporterId: caller.uid,
        reason,
        description,
        status: 'pending',
        createdAt,
      }),
      ...staffNotices(project),
    ]);
    if (
      kind === 'video' &&
      content &&
      !waitsForStaff(project.store, path) &&
      hasTooManyReports(project, path, reason)
    ) {
      const suspension = { reportSuspension: { active: true }, waitsForStaff: true, suspendedAt: createdAt };
      project.store.commit([
        merge(path, { moderation: { status: 'hidden' } }),
        caseChange(project.store, content, { status: 'pending', ...suspension }),
      ]);
    }
    return null;
  },
};

/** Leaves out the reports that staff have judged, one by one or through the video's case. */
function hasTooManyReports({ store }: Project, contentPath: string, reason: ReportReason): boolean {
  const { suspendedAt, judgedAt } = caseAbout(store, contentPath) ?? {};
  const all: Filter[] = [
    { field: ['contentPath'], op: '==', value: contentPath },
    { field: ['reason'], op: '==', value: reason },
    OPEN_REPORTS,
    ...[suspendedAt, judgedAt].flatMap((value): Filter[] => (value ? [{ field: ['createdAt'], op: '>', value }] : [])),
  ];
  return store.count({ collection: 'reports', where: { all } }) >= REPORTS_TO_SUSPEND;
}

/** One for each member of staff who has no unread one. It names neither the report nor its sender. */
function staffNotices({ store, accounts }: Project): Write[] {
  const hasUnread = (recipientId: string) => {
    const wanted = Object.entries({ recipientId, type: 'moderation', read: false });
    const all = wanted.map(([name, value]): Filter => ({ field: [name], op: '==', value }));
    return store.count({ collection: 'notifications', where: { all }, limit: 1 }) > 0;
  };
  return accounts
    .staff()
    .filter(({ uid }) => !hasUnread(uid))
    .map(({ uid }) => newNotice(uid, 'moderation'));
}
