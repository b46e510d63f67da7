import { textOf } from '../../../src/records/fields.ts';
import { DECISIONS } from './decision.ts';
import { identityOf, lines, recordSection, timeText } from './listing.ts';

export const historySection = recordSection({ collection: DECISIONS }, (_, record) => {
  const { what, subject, target, note, staffEmail } = record.fields;
  return {
    ...identityOf(record, 'history'),
    title: `${textOf(what)} · ${textOf(subject) || textOf(target)}`,
    description: lines(`${textOf(staffEmail)} · ${timeText(record)}`, textOf(note)),
    status: 'resolved',
  };
});
