import { checkCommit, isClosed, mayRead, visibleTo } from '../access/table.ts';
import { Refusal } from '../errors.ts';
import type { Route } from '../http/exchange.ts';
import type { Project, Projects } from '../project.ts';
import { channelRoutes } from './channelRoutes.ts';
import { type Access, Database } from './database.ts';
import { limitsFor } from './limits.ts';
import { ListenStream } from './listenStream.ts';
import { restRoutes } from './restRoutes.ts';
import { WriteStream } from './writeStream.ts';

export const ACCESS_TABLE: Access = { isClosed, mayRead, visibleTo, checkCommit };

/** The document database as the Firebase SDK speaks to it. */
export function firestoreRoutes(projects: Projects, access = ACCESS_TABLE): Route[] {
  const databases = new WeakMap<Project, Database>();

  function databaseOf(projectId: string): Database {
    const project = projects.get(projectId);
    const database = databases.get(project) ?? new Database(project, access);
    databases.set(project, database);
    return database;
  }

  return [
    ...channelRoutes((channel, { service, databaseName, authorization }) => {
      const projectId = /^projects\/([^/]+)\/databases\/\(default\)$/.exec(databaseName)?.[1];
      if (!projectId) throw new Refusal('NOT_FOUND', `There is no database "${databaseName}".`);
      const database = databaseOf(projectId);
      const identify = () => database.project.accounts.callerOf(authorization);
      // This throws for a bad token. Reported before anything else, that makes the client fetch a new one.
      channel.limits = limitsFor(identify());
      const Stream = service === 'Listen' ? ListenStream : WriteStream;
      return new Stream(channel, database, identify);
    }),
    ...restRoutes(databaseOf),
  ];
}
