import { Refusal } from '../../errors.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { invalid, text } from '../../http/fields.ts';
import { accountDetail, accountSection } from './accounts.ts';
import { appealDetail, appealSection } from './appeals.ts';
import { caseDetail, caseSection } from './cases.ts';
import { contentDetail, contentSection } from './content.ts';
import { historySection } from './history.ts';
import type { Detail, Section } from './listing.ts';
import { type Operations, staffRoleOf } from './operation.ts';
import { reportDetail, reportSection } from './reports.ts';
import { supportDetail, supportSection } from './support.ts';
import { teamSection } from './team.ts';

const SECTIONS: Readonly<Record<string, Section>> = {
  history: historySection,
  moderation: caseSection,
  appeals: appealSection,
  reports: reportSection,
  content: contentSection,
  accounts: accountSection,
  support: supportSection,
  team: teamSection,
};

const DETAILS: Readonly<Record<string, Detail>> = {
  moderation: caseDetail,
  appeals: appealDetail,
  reports: reportDetail,
  content: contentDetail,
  accounts: accountDetail,
  support: supportDetail,
};

export const sectionOperations: Operations = {
  list: {
    allows: 'staff',
    run(context, data) {
      if (data.section === 'team' && staffRoleOf(context) !== 'owner') {
        throw new Refusal('PERMISSION_DENIED', 'Only the owner sees the team.');
      }
      return chosen(SECTIONS, data, 'section')(context, data);
    },
  },
  detail: { allows: 'staff', run: (context, data) => chosen(DETAILS, data, 'kind')(context, data) },
};

function chosen<T>(choices: Readonly<Record<string, T>>, data: JsonObject, field: string): T {
  const name = text(data, field, { max: 40 });
  const found = Object.hasOwn(choices, name) ? choices[name] : undefined;
  if (!found) throw invalid(field);
  return found;
}
