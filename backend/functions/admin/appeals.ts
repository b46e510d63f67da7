import { textOf } from '../../../src/records/fields.ts';
import { Refusal } from '../../errors.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { Timestamp } from '../../firestore/model.ts';
import { idOf } from '../../firestore/paths.ts';
import { choice } from '../../http/fields.ts';
import { CASES } from '../../workers/cases.ts';
import { appealTexts } from '../safety/appeal.ts';
import { decision, namedRecord, reasonOf, requireImpartial } from './decision.ts';
import { identityOf, recordSection } from './listing.ts';
import type { Operations } from './operation.ts';
import { labelOf } from './people.ts';

/** An appeal is a part of its case, and has the case's id. */
export const appealSection = recordSection(
  {
    collection: CASES,
    where: { field: ['appealStatus'], op: 'in', value: ['pending', 'reviewing', 'resolved'] },
    by: 'updatedAt',
  },
  (context, found) => ({
    ...identityOf(found, 'appeals'),
    ...labelOf(context, textOf(found.fields.title), textOf(found.fields.ownerId)),
    caseId: idOf(found.path),
    description: appealTexts(found.fields).join('\n\n'),
    status: found.fields.appealStatus,
    reviewNote: textOf(found.fields.appealReviewNote),
  }),
);

export const appealOperations: Operations = {
  appealState: decision('staff', (context, data) => {
    const appealStatus = choice(data, 'status', ['reviewing', 'resolved']);
    const note = reasonOf(data);
    const { path, fields } = namedRecord(context, data, CASES);
    requireImpartial(context, textOf(fields.ownerId));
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
