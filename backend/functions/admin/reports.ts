import { textOf } from '../../../src/records/fields.ts';
import { REPORT_REASONS } from '../../../src/records/reportReasons.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { type StoredDocument, Timestamp } from '../../firestore/model.ts';
import { asDocumentPath, collectionOf, idOf } from '../../firestore/paths.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { choice, has } from '../../http/fields.ts';
import { canBeHidden } from '../../workers/awaitsReview.ts';
import { caseAbout, isSuspension } from '../../workers/cases.ts';
import type { Context } from '../callable.ts';
import { createdAt, timeOf } from '../newestPage.ts';
import { isOpenReport } from '../safety/reportedContent.ts';
import { caseLink } from './content.ts';
import { decision, decisionAt, namedRecord, requireLatest, typed } from './decision.ts';
import { type Detail, type Entry, identityOf, lines, REVIEW_TIME_MS } from './listing.ts';
import type { Operations } from './operation.ts';
import { handleOf } from './people.ts';
import { queueSection, type Standing } from './queue.ts';

const STATES = {
  pending: 'Reporte reabierto',
  reviewing: 'Reporte en revisión',
  resolved: 'Reporte resuelto',
  dismissed: 'Reporte descartado',
};

const KINDS = new Map([
  ['video', 'Video'],
  ['youtube', 'Video de YouTube'],
  ['post', 'Publicación'],
  ['comment', 'Comentario'],
  ['reply', 'Respuesta'],
  ['profile', 'Perfil'],
  ['promotion', 'Promoción'],
]);

/** A report's id tells who sent it, so staff don't see the reports about themselves. */
const isShownTo =
  ({ caller }: Context) =>
  ({ fields }: StoredDocument) =>
    fields.reportedUserId !== caller.uid;

export const reportSection = queueSection('reports', standingOf, reportEntry);

export const reportDetail: Detail = (context, data) => ({ item: reportEntry(context, namedReport(context, data)) });

export const reportOperations: Operations = {
  reportState: decision('staff', (context, data) => {
    const status = choice(data, 'status', ['pending', 'reviewing', 'resolved', 'dismissed']);
    const note = has(data, 'note') ? typed(data, 'note', { min: 0, max: 4000 }) : '';
    const report = judgedReport(context, data);
    const writes = [merge(report.path, { status, ...(note && { reviewNote: note }), updatedAt: Timestamp.now() })];
    const target = textOf(report.fields.contentPath);
    return { what: STATES[status], subject: titleOf(context, report), target, note, writes };
  }),
};

/** The report that the request's `id` names, for a decision about it. */
export function judgedReport(context: Context, data: JsonObject): StoredDocument {
  const report = namedReport(context, data);
  requireLatest(data, decisionAt(report.fields.updatedAt));
  return report;
}

function namedReport(context: Context, data: JsonObject): StoredDocument {
  return namedRecord(context, data, 'reports', isShownTo(context));
}

function standingOf(context: Context, report: StoredDocument): Standing | null {
  if (!isShownTo(context)(report)) return null;
  if (!isOpenReport(report.fields)) return ['decided', timeOf(report, 'updatedAt')];
  if (isUrgent(context, report)) return ['urgent', createdAt(report)];
  return [report.fields.status === 'reviewing' ? 'reviewing' : 'waiting', createdAt(report)];
}

/** Whether reports have hidden the content, and staff have yet to judge it. */
function isUrgent({ project: { store } }: Context, { fields }: StoredDocument): boolean {
  const path = asDocumentPath(fields.contentPath);
  if (!path || !isOpenReport(fields) || !canBeHidden(collectionOf(path))) return false;
  return store.get(path) !== undefined && isSuspension(caseAbout(store, path));
}

function reportEntry(context: Context, report: StoredDocument): Entry {
  const { fields } = report;
  const path = asDocumentPath(fields.contentPath) ?? '';
  const isOutside = fields.kind === 'youtube';
  const isContent = canBeHidden(collectionOf(path)) && context.project.store.get(path) !== undefined;
  const reason = REPORT_REASONS.find(({ id }) => id === fields.reason)?.label ?? textOf(fields.reason);
  const quote = textOf(fields.reportedText);
  return {
    ...identityOf(report, 'reports'),
    title: titleOf(context, report),
    description: lines(reason, quote && `«${quote}»`, textOf(fields.description)),
    status: fields.status,
    reviewNote: textOf(fields.reviewNote),
    reportedUserId: textOf(fields.reportedUserId),
    origin: isOutside ? 'youtube' : 'korvex',
    contentId: textOf(fields.contentId),
    ...(isOutside && { videoId: idOf(path) }),
    ...(isContent && { videoId: idOf(path), contentCollection: collectionOf(path), ...caseLink(context, path) }),
    priority: isUrgent(context, report) ? 'urgent' : 'normal',
    lastDecision: decisionAt(fields.updatedAt),
    deadlineAt: isOpenReport(fields) ? createdAt(report).toMillis() + REVIEW_TIME_MS : null,
    abusiveBlock: fields.abusiveBlock === true,
  };
}

function titleOf(context: Context, { fields }: StoredDocument): string {
  const whose = handleOf(context, textOf(fields.reportedUserId)) || textOf(fields.contentId);
  return `${KINDS.get(textOf(fields.kind)) ?? 'Contenido'} · ${whose}`;
}
