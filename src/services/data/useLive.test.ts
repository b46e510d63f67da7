// @vitest-environment happy-dom
import '@/testing/localBackend';
import { documentId, query } from 'firebase/firestore';
import { expect, test } from 'vitest';
import { COLLECTIONS } from '@/records/collections';
import { announceReconnection } from '@/state/reconnection';
import { backend, enter, put } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { eventually } from '../../../backend/testing/eventually';
import { orderBy, recordsIn } from './records';
import { useLiveQuery } from './useLive';

test('what could not be followed is followed again once the connection is back', async () => {
  put({ 'users/ana': { username: 'ana' } });
  await enter('ana');
  backend.project.faults.order('firestore/read', { status: 'PERMISSION_DENIED' });
  const people = renderHook(() =>
    useLiveQuery(['people'], () => query(recordsIn(COLLECTIONS.users), orderBy(documentId()))),
  );
  await expect.poll(() => people.current.state).toBe('error');

  await eventually(() => {
    announceReconnection();
    expect(people.current).toMatchObject({ state: 'ready', items: [{ id: 'ana' }] });
  });
});
