import { ownerOf } from '../../../src/records/author.ts';
import { textOf } from '../../../src/records/fields.ts';
import { REPORT_REASONS, type ReportReason } from '../../../src/records/reportReasons.ts';
import { mailboxOf } from '../../auth/emailAddress.ts';
import { having } from '../../firestore/commonFilters.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { type Fields, type Filter, Timestamp, type Write } from '../../firestore/model.ts';
import { compareValues } from '../../firestore/values.ts';
import { choice, has, text } from '../../http/fields.ts';
import type { Project } from '../../project.ts';
import { caseAbout, caseChange, waitsForStaff } from '../../workers/cases.ts';
import { newNotice } from '../../workers/newNotice.ts';
import { type Callable, requireVerified } from '../callable.ts';
import { isOpenReport, OPEN_REPORTS, reportedContent, reportedText } from './reportedContent.ts';

/** Reports with the same reason from this many people hide a video until staff have reviewed it. */
const REPORTS_TO_SUSPEND = 20;

const REASONS: readonly ReportReason[] = REPORT_REASONS.map(({ id }) => id);

/**
 * Files a report for the review centre. A user has one report per record: reporting again updates it while it waits, and
 * files it anew once staff have judged it.
 */
export const report: Callable = {
  name: 'report',
  run(context, data) {
    requireVerified(context);
    const { project, caller } = context;
    const { kind, id, path, record } = reportedContent(project.store, data);
    const reason = choice(data, 'reason', REASONS);
    const description = has(data, 'description') ? text(data, 'description', { max: 2000 }) : '';

    const filed = `reports/${path.replaceAll('/', '_')}_${caller.uid}`;
    const earlier = project.store.get(filed)?.fields;
    if (earlier && !isJudged(earlier, caseAbout(project.store, path))) {
      project.store.commit([merge(filed, { reason, description })]);
      return null;
    }
    const createdAt = Timestamp.now();
    project.store.commit([
      merge(filed, {
        kind,
        contentId: id,
        contentPath: path,
        reportedUserId: kind === 'profile' ? id : ownerOf(record?.fields ?? {}),
        reportedText: reportedText(record),
        reporterId: caller.uid,
        reason,
        description,
        status: 'pending',
        createdAt,
      }),
      ...staffNotices(project),
    ]);
    if (kind === 'video' && record && !waitsForStaff(project.store, path) && hasTooManyReports(project, path, reason)) {
      const suspension = { reportSuspension: { active: true }, waitsForStaff: true, suspendedAt: createdAt };
      project.store.commit([
        merge(path, { moderation: { status: 'hidden' } }),
        caseChange(project.store, record, { status: 'pending', ...suspension }),
      ]);
    }
    return null;
  },
};

/** Staff judge a report by itself, or all those about a record through its case. */
function isJudged(report: Fields, about: Fields | undefined): boolean {
  const { createdAt = null } = report;
  return !isOpenReport(report) || (about?.judgedAt !== undefined && compareValues(createdAt, about.judgedAt) <= 0);
}

/** Leaves out the reports that staff have judged, and counts one mailbox once, however many accounts it has. */
function hasTooManyReports({ store, accounts }: Project, contentPath: string, reason: ReportReason): boolean {
  const { suspendedAt, judgedAt } = caseAbout(store, contentPath) ?? {};
  const all: Filter[] = [
    having({ contentPath, reason }),
    OPEN_REPORTS,
    ...[suspendedAt, judgedAt].flatMap((value): Filter[] => (value ? [{ field: ['createdAt'], op: '>', value }] : [])),
  ];
  const mailboxes = store.find({ collection: 'reports', where: { all } }).map(({ fields }) => {
    const reporter = accounts.get(textOf(fields.reporterId));
    // An account that was deleted since, or changed its address, no longer tells whose it is: all of those count as one.
    return reporter?.emailVerified ? mailboxOf(reporter.email) : '';
  });
  return new Set(mailboxes).size >= REPORTS_TO_SUSPEND;
}

/** One for each member of staff who has no unread one. It names neither the report nor its sender. */
function staffNotices({ store, accounts }: Project): Write[] {
  const hasUnread = (recipientId: string) => {
    const where = having({ recipientId, type: 'moderation', read: false });
    return store.count({ collection: 'notifications', where, limit: 1 }) > 0;
  };
  return accounts
    .staff()
    .filter(({ uid }) => !hasUnread(uid))
    .map(({ uid }) => newNotice(uid, 'moderation'));
}
