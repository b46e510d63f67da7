import { choice, recordId } from '../http/fields.ts';
import type { Callable } from './callable.ts';

/** Only checks the request: this backend sends no pushes. It exists because a phone needs its answer to sign out. */
export const notificationDevice: Callable = {
  name: 'notificationDevice',
  run(_, data) {
    choice(data, 'action', ['register', 'disable', 'remove']);
    recordId(data, 'deviceId');
    recordId(data, 'sessionId');
    return null;
  },
};
