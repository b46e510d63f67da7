import { refuseAsHosted } from './access/hostedQueries.ts';
import { authRoutes } from './auth/routes.ts';
import { contentApiRoutes } from './content-api/routes.ts';
import { controlRoutes } from './control/routes.ts';
import { ACCESS_TABLE, firestoreRoutes } from './firestore/routes.ts';
import { renderRoutes } from './functions/render/routes.ts';
import { functionRoutes } from './functions/routes.ts';
import { listen } from './http/listen.ts';
import { LocalProjects } from './localProjects.ts';
import { mediaRoutes } from './media/routes.ts';
import { legalPages } from './pages/legalPages.ts';
import { appRoutes, routesToApp } from './pages/static.ts';
import { peerTubeRoutes } from './peertube/routes.ts';
import { storageRoutes } from './storage/routes.ts';

export interface BackendSettings {
  /** 0 takes any free port. */
  port: number;
  /** The database file, or ":memory:". */
  data: string;
  /** Whether tests may prepare and inspect this backend. It then also refuses the queries that a hosted one would. */
  control: boolean;
  /** Where the built browser app lies. */
  appFolder?: string;
  /** The address of a server that has the app instead, as while it is being worked on. */
  appOrigin?: string;
  /** Under which address people reach this machine; by default this machine's own. */
  origin?: string;
  /** Whether other devices in the network may connect. By default only this machine can. */
  forPhones?: boolean;
}

export interface Backend {
  readonly origin: string;
  readonly projects: LocalProjects;
  close(): Promise<void>;
}

export async function startBackend(settings: BackendSettings): Promise<Backend> {
  const { port, data, control, appFolder, appOrigin, origin, forPhones } = settings;
  const server = await listen(port, { forPhones });
  const ownOrigin = origin ? new URL(origin).origin : `http://localhost:${server.port}`;
  const projects = new LocalProjects({ data, origin: ownOrigin, takesOthers: control });
  server.serve([
    ...firestoreRoutes(projects, control ? { ...ACCESS_TABLE, checkQuery: refuseAsHosted } : ACCESS_TABLE),
    ...authRoutes(projects),
    ...storageRoutes(projects),
    ...functionRoutes(projects),
    ...renderRoutes(projects),
    ...contentApiRoutes(projects),
    ...peerTubeRoutes(projects),
    ...mediaRoutes(),
    ...legalPages(),
    ...(control ? controlRoutes(projects) : []),
    ...(appOrigin ? routesToApp(appOrigin) : []),
    ...(appFolder ? appRoutes(appFolder, ownOrigin) : []),
  ]);
  return {
    origin: ownOrigin,
    projects,
    async close() {
      await server.close();
      projects.close();
    },
  };
}
