import { DatabaseSync } from 'node:sqlite';
import type { Caller } from '../access/viewer.ts';
import { Faults } from '../control/faults.ts';
import type { Access } from '../firestore/database.ts';
import { ReadCount } from '../firestore/readCount.ts';
import { firestoreRoutes } from '../firestore/routes.ts';
import { DocumentStore } from '../firestore/store.ts';
import { listen } from '../http/listen.ts';
import type { Project } from '../project.ts';

export interface WireServer {
  readonly port: number;
  readonly store: DocumentStore;
  readonly faults: Faults;
  close(): Promise<void>;
}

interface Settings {
  projectId: string;
  access?: Access;
  /** The database file; without one everything stays in memory. */
  file?: string;
}

const EVERYTHING: Access = {
  isClosed: () => false,
  mayRead: () => true,
  visibleTo: () => () => true,
  checkCommit: () => {},
};

/** The document database alone, without the rest of the backend. A token is simply the name of a person. */
export async function startWireServer({
  projectId,
  access = EVERYTHING,
  file = ':memory:',
}: Settings): Promise<WireServer> {
  const server = await listen(0);
  const database = new DatabaseSync(file);
  const store = new DocumentStore(database);
  const faults = new Faults();
  const objects = { mayShow: () => true };
  const project = {
    id: projectId,
    database,
    store,
    faults,
    objects,
    reads: new ReadCount(),
    accounts: { callerOf },
  } as unknown as Project;
  server.serve(firestoreRoutes({ get: () => project }, access));
  return {
    port: server.port,
    store,
    faults,
    async close() {
      await server.close();
      database.close();
    },
  };
}

function callerOf(authorization: string | undefined): Caller | null {
  if (!authorization) return null;
  return { uid: authorization.replace('Bearer ', ''), verified: true, staff: false };
}
