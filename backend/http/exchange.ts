import type { IncomingMessage, ServerResponse } from 'node:http';
import { asRefusal, Refusal } from '../errors.ts';

export interface Exchange {
  readonly request: IncomingMessage;
  readonly response: ServerResponse;
  readonly url: URL;
  /** The named groups of the route's path, decoded. */
  readonly params: Readonly<Record<string, string>>;
}

export interface Route {
  /** A GET route also answers HEAD requests. */
  readonly method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** Matched against the whole path. */
  readonly path: RegExp;
  /** Sends no CORS headers, so that not even a page on another port of this machine can read the answer. */
  readonly sameOriginOnly?: boolean;
  handle(exchange: Exchange): void | Promise<void>;
}

export function decodePath(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    throw new Refusal('INVALID_ARGUMENT', 'The address is malformed.');
  }
}

async function readBody(request: IncomingMessage, limit: number): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  try {
    for await (const chunk of request.iterator({ destroyOnReturn: false }) as AsyncIterable<Buffer>) {
      size += chunk.length;
      if (size > limit) break;
      chunks.push(chunk);
    }
  } catch {
    throw new Refusal('ABORTED', 'The request broke off.');
  }
  if (size <= limit) return Buffer.concat(chunks);
  // Discard the rest: many clients read the answer only after they have sent everything.
  request.resume();
  throw new Refusal('INVALID_ARGUMENT', 'The request is too large.');
}

export async function readForm(request: IncomingMessage, limit: number): Promise<URLSearchParams> {
  return new URLSearchParams((await readBody(request, limit)).toString());
}

export type JsonObject = { [key: string]: unknown };

export function isObject(value: unknown): value is JsonObject {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function parseJsonObject(text: string): JsonObject {
  try {
    const value: unknown = JSON.parse(text);
    if (isObject(value)) return value;
  } catch {
    // Answered below, like every other text that is no JSON object.
  }
  throw new Refusal('INVALID_ARGUMENT', 'The request is not a JSON object.');
}

export async function readJson(request: IncomingMessage, limit = 12 * 1024 * 1024): Promise<JsonObject> {
  const body = await readBody(request, limit);
  return body.length === 0 ? {} : parseJsonObject(body.toString('utf8'));
}

export function sendJson(response: ServerResponse, status: number, value: unknown): void {
  const body = Buffer.from(JSON.stringify(value));
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Content-Length': body.length });
  response.end(body);
}

/** The error form that the hosted REST services share. */
export function sendError(response: ServerResponse, error: unknown): void {
  const { httpStatus: code, status, message } = asRefusal(error);
  // An answer that broke off must not look complete.
  if (response.headersSent) response.destroy();
  else sendJson(response, code, { error: { code, status, message } });
}
