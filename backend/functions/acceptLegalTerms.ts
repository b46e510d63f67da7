import { LEGAL_VERSION } from '../../src/records/legal.ts';
import { Refusal } from '../errors.ts';
import { merge } from '../firestore/commonWrites.ts';
import { flag, invalid, text } from '../http/fields.ts';
import type { Callable } from './callable.ts';

/** Registration calls this while the address is unverified and no profile exists. */
export const acceptLegalTerms: Callable = {
  name: 'acceptLegalTerms',
  run({ project, caller }, data) {
    if (!flag(data, 'accepted')) throw invalid('accepted');
    const version = text(data, 'version', { max: 40 });
    if (version !== LEGAL_VERSION) throw new Refusal('FAILED_PRECONDITION', 'legal-version-outdated');
    project.store.commit([merge(`users/${caller.uid}`, { termsAcceptedVersion: version })]);
    return { accepted: true, version };
  },
};
