import { textOf } from '../../../src/records/fields.ts';
import { createdAt } from '../newestPage.ts';
import { DECISIONS } from './decision.ts';
import { identityOf, lines, recordSection } from './listing.ts';

export const historySection = recordSection({ collection: DECISIONS }, (_, record) => {
  const { what, subject, target, note, staffEmail } = record.fields;
  const time = new Date(createdAt(record).toMillis()).toISOString().slice(0, 16).replace('T', ' ');
  return {
    ...identityOf(record, 'history'),
    title: `${textOf(what)} · ${textOf(subject) || textOf(target)}`,
    description: lines(`${textOf(staffEmail)} · ${time} UTC`, textOf(note)),
    status: 'resolved',
  };
});
