import type { ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import type { Caller } from '../access/viewer.ts';
import { Refusal } from '../errors.ts';
import { type JsonObject, type Route, readJson, sendJson } from '../http/exchange.ts';
import { sendStream } from '../http/sendFile.ts';
import { encodeTime, listOf, malformed, objectOf } from './codec.ts';
import type { Database } from './database.ts';
import { limitsFor } from './limits.ts';

const LONGEST_PIECE = 64 * 1024;

interface Request {
  readonly database: Database;
  readonly caller: Caller | null;
  /** The document whose collections are meant; "" for the topmost ones. */
  readonly parentPath: string;
  readonly body: JsonObject;
}

/** Transactions, counts and the queries of the lite SDK, which clients ask for by plain requests. */
export function restRoutes(databaseOf: (projectId: string) => Database): Route[] {
  const route = <T>(
    method: string,
    answer: (request: Request) => Promise<T>,
    send: (response: ServerResponse, status: number, answer: T) => void | Promise<void>,
  ): Route => ({
    method: 'POST',
    path: new RegExp(`^/v1/projects/(?<project>[^/]+)/databases/\\(default\\)/documents(?:/(?<parent>.+))?:${method}$`),
    async handle({ request, response, params }) {
      const database = databaseOf(params.project ?? '');
      const caller = database.project.accounts.callerOf(request.headers.authorization);
      const body = await readJson(request, limitsFor(caller).request);
      await send(response, 200, await answer({ database, caller, parentPath: params.parent ?? '', body }));
    },
  });
  return [
    route('batchGet', getDocuments, sendList),
    route('commit', commit, sendJson),
    route('runQuery', find, sendList),
    route('runAggregationQuery', count, sendJson),
  ];
}

/** Sends JSON texts as a list, in pieces: an answer that its client doesn't read takes little memory. */
function sendList(response: ServerResponse, status: number, texts: readonly string[]): Promise<void> {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8' });
  return sendStream(Readable.from(piecesOf(texts)), response);
}

function* piecesOf(texts: readonly string[]): Iterable<string> {
  let piece = '[';
  for (const [index, text] of texts.entries()) {
    piece += index === 0 ? text : `,${text}`;
    if (piece.length < LONGEST_PIECE) continue;
    yield piece;
    piece = '';
  }
  yield `${piece}]`;
}

/** Refuses an answer that is longer than what a channel keeps for its client. */
function bounded(caller: Caller | null, texts: Iterable<string>): string[] {
  const { unacknowledged } = limitsFor(caller);
  let length = 0;
  return Array.from(texts, (text) => {
    length += text.length;
    if (length > unacknowledged) throw new Refusal('INVALID_ARGUMENT', 'The answer would be too large.');
    return text;
  });
}

function getDocuments({ database, caller, body }: Request): Promise<string[]> {
  const { codec } = database;
  return database.read(() => {
    const readTime = encodeTime(database.listeners.time);
    const names = new Set(listOf(body.documents)).values();
    const texts = names.map((name) => {
      const document = database.get(caller, codec.documentPathOf(name));
      if (!document) return JSON.stringify({ missing: name, readTime });
      return `{"found":${database.textOf(document)},"readTime":"${readTime}"}`;
    });
    return bounded(caller, texts);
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

function find({ database, caller, parentPath, body }: Request): Promise<string[]> {
  const { access, project } = database;
  const query = database.queryOf(parentPath, body.structuredQuery);
  return database.read(() => {
    const readTime = encodeTime(database.listeners.time);
    const found = project.store.find(query, access.visibleTo(caller, project.store));
    const texts = found
      .values()
      .map((document) => `{"document":${database.textOf(document)},"readTime":"${readTime}"}`);
    return bounded(caller, texts);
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
