import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { deleteApp, initializeApp } from 'firebase/app';
import {
  collection,
  connectFirestoreEmulator,
  doc,
  type Firestore,
  getFirestore,
  limit,
  onSnapshot,
  orderBy,
  query,
  setDoc,
} from 'firebase/firestore';
import type { Write } from '../backend/firestore/model.ts';
import { startWireServer } from '../backend/testing/wireServer.ts';
import { median, type Row, row } from './row.ts';

const PROJECT = 'wire-bench';
const DOCUMENTS = 10_000;
const DELIVERIES = 300;
const CLIENTS = 20;
/** A client has this many writes on their way at a time. */
const WRITES_AT_ONCE = 5;
const SECONDS = 5;

/** Measures the document database as apps see it: through the client SDK, which does most of the work here. */
export async function wireBench(): Promise<Row[]> {
  const folder = mkdtempSync(join(tmpdir(), 'wire-bench-'));
  const server = await startWireServer({ projectId: PROJECT, file: join(folder, 'data.sqlite') });
  server.store.commit(Array.from({ length: DOCUMENTS }, (_, index) => post(index)));
  const apps = Array.from({ length: CLIENTS }, (_, index) => initializeApp({ projectId: PROJECT }, `client ${index}`));
  const clients = apps.map((app) => {
    const client = getFirestore(app);
    connectFirestoreEmulator(client, '127.0.0.1', server.port, { mockUserToken: 'bench' });
    return client;
  });
  try {
    return [await measureDelivery(clients), await measureWrites(clients)];
  } finally {
    await Promise.all(apps.map(deleteApp));
    await server.close();
    rmSync(folder, { recursive: true, force: true });
  }
}

function post(index: number): Write {
  const fields = { title: `video ${index}`, stats: { likes: index % 17, views: index }, createdAt: index };
  return { kind: 'set', path: `posts/p${index}`, fields };
}

async function measureDelivery([writer, reader]: Firestore[]): Promise<Row> {
  if (!writer || !reader) throw new Error('It takes two to deliver something.');
  let arrive = () => {};
  const newest = query(collection(reader, 'posts'), orderBy('createdAt', 'desc'), limit(25));
  const arrival = () => new Promise<void>((resolve) => (arrive = resolve));
  const first = arrival();
  const stop = onSnapshot(newest, () => arrive());
  await first;
  const taken: number[] = [];
  for (let turn = 0; turn < DELIVERIES; turn += 1) {
    const arrived = arrival();
    const start = performance.now();
    const written = setDoc(doc(writer, `posts/new${turn}`), { createdAt: DOCUMENTS + turn });
    await arrived;
    taken.push(performance.now() - start);
    await written;
  }
  stop();
  return row(`a write reaches another client, ${DOCUMENTS} documents`, median(taken), 'ms', '<= 15');
}

async function measureWrites(clients: readonly Firestore[]): Promise<Row> {
  const end = performance.now() + SECONDS * 1000;
  let writes = 0;
  const keepWriting = async (client: Firestore) => {
    while (performance.now() < end) {
      writes += 1;
      await setDoc(doc(client, `written/w${writes}`), { title: `video ${writes}` });
    }
  };
  await Promise.all(clients.flatMap((client) => Array.from({ length: WRITES_AT_ONCE }, () => keepWriting(client))));
  return row(`writes of ${CLIENTS} clients`, writes / SECONDS, '/s', '>= 500');
}
