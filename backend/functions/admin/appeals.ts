import { textOf } from '../../../src/records/fields.ts';
import { Refusal } from '../../errors.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { type Fields, type StoredDocument, Timestamp } from '../../firestore/model.ts';
import { idOf } from '../../firestore/paths.ts';
import { compareValues } from '../../firestore/values.ts';
import { choice } from '../../http/fields.ts';
import { CASES } from '../../workers/cases.ts';
import type { Context } from '../callable.ts';
import { timeOf } from '../newestPage.ts';
import { appealTexts } from '../safety/appeal.ts';
import { decision, decisionAt, namedRecord, reasonOf, requireImpartial, requireLatest } from './decision.ts';
import { type Detail, type Entry, identityOf } from './listing.ts';
import type { Operations } from './operation.ts';
import { labelOf } from './people.ts';
import { queueSection, type Standing } from './queue.ts';

/** An appeal is a part of its case, and has the case's id. */
export const appealSection = queueSection(CASES, standingOf, appealEntry);

export const appealDetail: Detail = (context, data) => ({
  item: appealEntry(context, namedRecord(context, data, CASES)),
});

export const appealOperations: Operations = {
  appealState: decision('staff', (context, data) => {
    const appealStatus = choice(data, 'status', ['reviewing', 'resolved']);
    const note = reasonOf(data);
    const { path, fields } = namedRecord(context, data, CASES);
    requireImpartial(context, textOf(fields.ownerId));
    requireLatest(data, lastDecisionOn(fields));
    if (!fields.appealStatus) throw new Refusal('FAILED_PRECONDITION', 'This case has no appeal.');
    return {
      what: appealStatus === 'resolved' ? 'Apelación resuelta' : 'Apelación en revisión',
      subject: textOf(fields.title),
      target: path,
      note,
      writes: [merge(path, { appealStatus, appealReviewNote: note, updatedAt: Timestamp.now() })],
    };
  }),
};

function standingOf(_: Context, found: StoredDocument): Standing | null {
  // An earlier version didn't store when an appeal came.
  const since = timeOf(found, found.fields.appealedAt ? 'appealedAt' : 'updatedAt');
  switch (found.fields.appealStatus) {
    case 'pending':
      return ['waiting', since];
    case 'reviewing':
      return ['reviewing', since];
    case 'resolved':
      return ['decided', timeOf(found, 'updatedAt')];
    default:
      return null;
  }
}

function appealEntry(context: Context, found: StoredDocument): Entry {
  const { fields } = found;
  return {
    ...identityOf(found, 'appeals'),
    ...labelOf(context, textOf(fields.title), textOf(fields.ownerId)),
    caseId: idOf(found.path),
    description: appealTexts(fields).join('\n\n'),
    status: fields.appealStatus,
    reviewNote: answerTo(fields),
    lastDecision: lastDecisionOn(fields),
  };
}

/** What staff have said to the appeal. If they have decided on the case since, it is the reason of that decision. */
function answerTo({ appealStatus, appealReviewNote, appealedAt = null, judgedAt = null, reviewNote }: Fields): string {
  const isJudgedSince = appealStatus === 'resolved' && compareValues(judgedAt, appealedAt) > 0;
  return textOf(appealReviewNote) || (isJudgedSince ? textOf(reviewNote) : '');
}

/** A decision on the case answers the appeal too. */
function lastDecisionOn({ appealStatus, judgedAt }: Fields): string {
  return `${textOf(appealStatus)} ${decisionAt(judgedAt)}`;
}
