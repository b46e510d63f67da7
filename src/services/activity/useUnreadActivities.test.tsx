// @vitest-environment happy-dom
import { createRoot } from 'react-dom/client';
import { expect, test } from 'vitest';
import { auth, enter, put } from '@/testing/localBackend';
import { Timestamp } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { useUnreadActivities } from './useUnreadActivities';

let unread = -1;

function Badge() {
  unread = useUnreadActivities();
  return null;
}

test('the badge follows whoever is signed in', async () => {
  const notice = { type: 'like', read: false };
  put({
    'notifications/a1': { ...notice, recipientId: 'ana', createdAt: new Timestamp(1) },
    'notifications/a2': { ...notice, recipientId: 'ana', createdAt: new Timestamp(2) },
    'notifications/b1': { ...notice, recipientId: 'bo', createdAt: new Timestamp(1) },
  });
  await enter('ana');
  const page = createRoot(document.createElement('div'));
  page.render(<Badge />);
  await eventually(() => expect(unread).toBe(2));
  await enter('bo');
  await eventually(() => expect(unread).toBe(1));
  await auth.signOut();
  await eventually(() => expect(unread).toBe(0));
  page.unmount();
});
