// @vitest-environment happy-dom
import { deleteApp, type FirebaseApp, initializeApp } from 'firebase/app';
import {
  arrayRemove,
  arrayUnion,
  collection,
  connectFirestoreEmulator,
  type DocumentData,
  type DocumentReference,
  deleteField,
  doc,
  type Firestore,
  getDocFromServer,
  getDocsFromServer,
  getFirestore,
  increment,
  serverTimestamp,
  setLogLevel,
  type WriteBatch,
  writeBatch,
} from 'firebase/firestore';
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { WORLD } from './access/world.ts';
import { type Caller, checkCommit, mayRead, visibleTo } from './access.ts';
import { startWireServer, type WireServer } from './testing/wireServer.ts';

const PROJECT = 'access-test';
const PEOPLE = ['nobody', 'uma', 'bo', 'cleo', 'ana', 'sol'] as const;
type Person = (typeof PEOPLE)[number];
type At = (path: string) => DocumentReference;

const now = serverTimestamp();
const pending = { status: 'pending' };

let server: WireServer;
const apps: FirebaseApp[] = [];
const clients = new Map<Person, Firestore>();

/** Uma has not verified her address, Sol is of the staff. */
function known(caller: Caller | null): Caller | null {
  return caller && { ...caller, verified: caller.uid !== 'uma', staff: caller.uid === 'sol' };
}

beforeAll(async () => {
  setLogLevel('error');
  server = await startWireServer({
    projectId: PROJECT,
    access: {
      mayRead: (caller, ...rest) => mayRead(known(caller), ...rest),
      visibleTo: (caller, ...rest) => visibleTo(known(caller), ...rest),
      checkCommit: (caller, ...rest) => checkCommit(known(caller), ...rest),
    },
  });
  for (const person of PEOPLE) {
    const app = initializeApp({ projectId: PROJECT, apiKey: 'key' }, person);
    apps.push(app);
    const client = getFirestore(app);
    connectFirestoreEmulator(client, '127.0.0.1', server.port, person === 'nobody' ? {} : { mockUserToken: person });
    clients.set(person, client);
  }
});

beforeEach(() => {
  server.store.clear();
  server.store.commit(Object.entries(WORLD).map(([path, fields]) => ({ kind: 'set', path, fields })));
});

afterAll(async () => {
  await Promise.all(apps.map(deleteApp));
  await server.close();
});

function batchOf(person: Person): { batch: WriteBatch; at: At; client: Firestore } {
  const client = clients.get(person);
  if (!client) throw new Error(`${person} has no client`);
  return { client, batch: writeBatch(client), at: (path) => doc(client, path) };
}

test('x', async () => {
 const { client, batch, at } = batchOf('ana');
 const t=Date.now();
 expect((await getDocFromServer(at('posts/open'))).exists()).toBe(true);
 batch.update(at('posts/open'), {text:'x', moderation: pending});
 await batch.commit();
 console.log(Date.now()-t);
 await expect(getDocFromServer(batchOf('bo').at('posts/open'))).rejects.toThrow(/permission/);
});
