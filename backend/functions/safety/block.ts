import type { Callable } from '../callable.ts';
import { flag, has, invalid, text } from '../fields.ts';
import { LISTED_ID, setListed } from './lists.ts';

export const block: Callable = {
  name: 'block',
  run({ project, caller }, data) {
    const uid = text(data, 'uid', LISTED_ID);
    if (uid === caller.uid) throw invalid('uid');
    if (has(data, 'reason')) text(data, 'reason', { max: 500 });
    setListed(project, caller.uid, 'blockedUsers', uid, flag(data, 'blocked'));
    return null;
  },
};
