import { Refusal } from '../../errors.ts';
import { invalid, text } from '../../http/fields.ts';
import type { Callable } from '../callable.ts';
import { accessOperations } from './access.ts';
import { accountOperations } from './accounts.ts';
import { appealOperations } from './appeals.ts';
import { caseOperations } from './cases.ts';
import { contentOperations } from './content.ts';
import { mayCall, type Operations } from './operation.ts';
import { outsideOperations } from './outside.ts';
import { reportOperations } from './reports.ts';
import { rewardOperations } from './rewards.ts';
import { sectionOperations } from './sections.ts';
import { supportOperations } from './support.ts';
import { teamOperations } from './team.ts';

/** Each family of operations has a file beside this one and an entry here. */
const FAMILIES: readonly Operations[] = [
  accessOperations,
  accountOperations,
  appealOperations,
  caseOperations,
  contentOperations,
  outsideOperations,
  reportOperations,
  rewardOperations,
  sectionOperations,
  supportOperations,
  teamOperations,
];

const OPERATIONS = new Map(FAMILIES.flatMap((family) => Object.entries(family)));

/** One function for the whole review centre; the field `op` names the operation. */
export const adminPanel: Callable = {
  name: 'adminPanel',
  run(context, data) {
    const operation = OPERATIONS.get(text(data, 'op', { max: 40 }));
    if (!operation) throw invalid('op');
    if (!mayCall(operation, context)) throw new Refusal('PERMISSION_DENIED', 'You may not use this operation.');
    return operation.run(context, data);
  },
};
