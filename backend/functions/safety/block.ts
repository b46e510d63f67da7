import { flag, has, invalid, recordId, text } from '../../http/fields.ts';
import type { Callable } from '../callable.ts';
import { setListed } from './lists.ts';

export const block: Callable = {
  name: 'block',
  run({ project, caller }, data) {
    const uid = recordId(data, 'uid');
    if (uid === caller.uid) throw invalid('uid');
    if (has(data, 'reason')) text(data, 'reason', { max: 500 });
    setListed(project, caller.uid, 'blockedUsers', uid, flag(data, 'blocked'));
    return null;
  },
};
