import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { DatabaseSync } from 'node:sqlite';
import type { Caller } from '../access.ts';
import { Faults } from '../control/faults.ts';
import { Refusal } from '../errors.ts';
import type { Access } from '../firestore/database.ts';
import { firestoreRoutes } from '../firestore/routes.ts';
import { SqliteDocumentStore } from '../firestore/store.ts';
import { sendError } from '../http.ts';
import type { Project } from '../project.ts';

export interface WireServer {
  readonly port: number;
  readonly store: SqliteDocumentStore;
  readonly faults: Faults;
  close(): Promise<void>;
}

export interface WireServerSettings {
  projectId: string;
  access?: Access;
  /** A server that takes the place of an earlier one needs its port and its file. */
  port?: number;
  file?: string;
}

const EVERYTHING: Access = { mayRead: () => true, visibleTo: () => () => true, checkCommit: () => {} };

/** The document database alone, without the rest of the backend. A token is simply the name of a person. */
export async function startWireServer(settings: WireServerSettings): Promise<WireServer> {
  const { projectId, access = EVERYTHING, port = 0, file = ':memory:' } = settings;
  const database = new DatabaseSync(file);
  const store = new SqliteDocumentStore(database);
  const faults = new Faults();
  const project = { id: projectId, store, faults, accounts: { callerOf } } as unknown as Project;
  const routes = firestoreRoutes({ get: () => project }, access);

  const server = createServer(async (request, response) => {
    try {
      const url = new URL(request.url ?? '/', 'http://localhost');
      for (const route of routes) {
        const match = route.method === request.method ? route.path.exec(decodeURIComponent(url.pathname)) : null;
        if (!match) continue;
        await route.handle({ request, response, url, params: { ...match.groups } });
        return;
      }
      response.writeHead(404).end();
    } catch (error) {
      sendError(response, error);
    }
  });
  await new Promise<void>((resolve) => server.listen(port, '127.0.0.1', resolve));

  return {
    port: (server.address() as AddressInfo).port,
    store,
    faults,
    async close() {
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
      database.close();
    },
  };
}

function callerOf(authorization: string | undefined): Caller | null {
  if (!authorization) return null;
  const uid = authorization.replace('Bearer ', '');
  if (uid === 'expired') throw new Refusal('UNAUTHENTICATED', 'The token has expired.');
  return { uid, verified: true, staff: false };
}
