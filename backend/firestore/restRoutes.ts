import type { Caller } from '../access/table.ts';
import { Refusal } from '../errors.ts';
import { type JsonObject, type Route, readJson, sendJson } from '../http/exchange.ts';
import { encodeTime, listOf, malformed, objectOf } from './codec.ts';
import type { Database } from './database.ts';
import { limitsFor } from './limits.ts';

interface Request {
  readonly database: Database;
  readonly caller: Caller | null;
  /** The document whose collections are meant; "" for the topmost ones. */
  readonly parentPath: string;
  readonly body: JsonObject;
}

/** Transactions, counts and the queries of the lite SDK, which clients ask for by plain requests. */
export function restRoutes(databaseOf: (projectId: string) => Database): Route[] {
  const route = (method: string, answer: (request: Request) => Promise<unknown>): Route => ({
    method: 'POST',
    path: new RegExp(`^/v1/projects/(?<project>[^/]+)/databases/\\(default\\)/documents(?:/(?<parent>.+))?:${method}$`),
    async handle({ request, response, params }) {
      const database = databaseOf(params.project ?? '');
      const caller = database.project.accounts.callerOf(request.headers.authorization);
      const body = await readJson(request, limitsFor(caller).request);
      sendJson(response, 200, await answer({ database, caller, parentPath: params.parent ?? '', body }));
    },
  });
  return [
    route('batchGet', getDocuments),
    route('commit', commit),
    route('runQuery', find),
    route('runAggregationQuery', count),
  ];
}

function getDocuments({ database, caller, body }: Request): Promise<unknown> {
  const { codec } = database;
  return database.read(() => {
    const readTime = encodeTime(database.listeners.time);
    return listOf(body.documents).map((name) => {
      const document = database.get(() => caller, codec.documentPathOf(name));
      if (!document) return { missing: name, readTime };
      return { found: database.jsonOf(document), readTime };
    });
  });
}

async function commit({ database, caller, body }: Request): Promise<unknown> {
  try {
    return await database.commit(caller, body.writes);
  } catch (error) {
    // A document that the transaction has read was changed meanwhile: this status makes the client run it again.
    if (!(error instanceof Refusal) || error.status !== 'FAILED_PRECONDITION') throw error;
    throw new Refusal('ABORTED', error.message);
  }
}

function find({ database, caller, parentPath, body }: Request): Promise<unknown> {
  const { access, project } = database;
  const query = database.queryOf(parentPath, body.structuredQuery);
  return database.read(() => {
    const readTime = encodeTime(database.listeners.time);
    const found = project.store.find(query, access.visibleTo(caller, project.store));
    return found.map((document) => ({ document: database.jsonOf(document), readTime }));
  });
}

function count({ database, caller, parentPath, body }: Request): Promise<unknown> {
  const { access, codec, project } = database;
  const { aggregations, structuredQuery } = objectOf(body.structuredAggregationQuery);
  const query = database.queryOf(parentPath, structuredQuery);
  const names = listOf(aggregations).map((aggregation) => {
    const { alias, count } = objectOf(aggregation);
    if (count === undefined) throw new Refusal('UNIMPLEMENTED', 'Only counts are supported.');
    if (typeof alias !== 'string') throw malformed('aggregation');
    return alias;
  });
  return database.read(() => {
    const total = codec.encodeValue(project.store.count(query, access.visibleTo(caller, project.store)));
    const aggregateFields = Object.fromEntries(names.map((name) => [name, total]));
    return [{ result: { aggregateFields }, readTime: encodeTime(database.listeners.time) }];
  });
}
