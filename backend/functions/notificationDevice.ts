import { choice, recordId } from '../http/fields.ts';
import type { Callable } from './callable.ts';

/** This backend sends no pushes and keeps no devices. But a phone signs nobody out before it has been taken off. */
export const notificationDevice: Callable = {
  name: 'notificationDevice',
  run(_, data) {
    choice(data, 'action', ['register', 'disable', 'remove']);
    recordId(data, 'deviceId');
    recordId(data, 'sessionId');
    return null;
  },
};
