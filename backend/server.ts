import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { authRoutes } from './auth/routes.ts';
import { contentApiRoutes } from './content-api/routes.ts';
import { controlRoutes } from './control/routes.ts';
import { firestoreRoutes } from './firestore/routes.ts';
import { functionRoutes } from './functions/routes.ts';
import { type Route, sendError } from './http.ts';
import { legalPages } from './legalPages.ts';
import { mediaRoutes } from './media/routes.ts';
import { LocalProjects } from './projects.ts';
import { serveApp } from './static.ts';
import { storageRoutes } from './storage/routes.ts';

export interface BackendSettings {
  /** 0 takes any free port. */
  port: number;
  /** The database file, or ":memory:". */
  data: string;
  /** Whether tests may prepare and inspect this backend. */
  control: boolean;
  /** Where the built browser app lies. */
  appFolder?: string;
  /** Under which address people reach this machine; by default this machine's own. */
  origin?: string;
}

export interface Backend {
  readonly origin: string;
  readonly projects: LocalProjects;
  close(): Promise<void>;
}

export async function startBackend(settings: BackendSettings): Promise<Backend> {
  const server = createServer({ keepAliveTimeout: 65_000 });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(settings.port, resolve);
  });
  const { port } = server.address() as AddressInfo;
  const origin = settings.origin ?? `http://localhost:${port}`;
  const projects = new LocalProjects(settings.data, origin);
  const routes: Route[] = [
    ...firestoreRoutes(projects),
    ...authRoutes(projects),
    ...storageRoutes(projects),
    ...functionRoutes(projects),
    ...contentApiRoutes(projects),
    ...mediaRoutes(),
    ...legalPages(),
    ...(settings.control ? controlRoutes(projects) : []),
  ];
  server.on('request', (request, response) => {
    void answer(routes, settings.appFolder, request, response);
  });
  return {
    origin,
    projects,
    async close() {
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
      projects.close();
    },
  };
}

async function answer(
  routes: readonly Route[],
  appFolder: string | undefined,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  try {
    allowOtherOrigins(request, response);
    if (request.method === 'OPTIONS') {
      response.writeHead(204).end();
      return;
    }
    const url = new URL(request.url ?? '/', 'http://localhost');
    const method = request.method === 'HEAD' ? 'GET' : request.method;
    for (const route of routes) {
      const match = route.method === method ? route.path.exec(url.pathname) : null;
      if (!match) continue;
      await route.handle({ request, response, url, params: decodeGroups(match.groups) });
      return;
    }
    if (appFolder && method === 'GET' && !url.pathname.startsWith('/__control/')) {
      serveApp(appFolder, { request, response, url, params: {} });
      return;
    }
    response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found');
  } catch (error) {
    sendError(response, error);
  }
}

function decodeGroups(groups: Record<string, string> = {}): Record<string, string> {
  return Object.fromEntries(Object.entries(groups).map(([name, text]) => [name, decodeURIComponent(text ?? '')]));
}

/** During development the app comes from another port of this machine. No other site may use this backend. */
function allowOtherOrigins(request: IncomingMessage, response: ServerResponse): void {
  const origin = request.headers.origin;
  if (!origin || !isOnThisMachine(origin)) return;
  response.setHeader('Access-Control-Allow-Origin', origin);
  response.setHeader('Access-Control-Allow-Credentials', 'true');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE, OPTIONS');
  response.setHeader('Access-Control-Allow-Headers', request.headers['access-control-request-headers'] ?? '*');
  response.setHeader('Access-Control-Expose-Headers', 'X-HTTP-Session-Id, Content-Range, Content-Length');
  response.setHeader('Access-Control-Max-Age', '600');
  response.setHeader('Vary', 'Origin');
}

function isOnThisMachine(origin: string): boolean {
  const host = URL.parse(origin)?.hostname;
  return host === 'localhost' || host === '127.0.0.1' || host === '[::1]';
}
