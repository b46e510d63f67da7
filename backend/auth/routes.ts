/*
 * Maps the HTTP calls of the client SDK to the work of a project. Each of the two API routes finds
 * the project by the key in the address, reads a body of limited size and runs the work through
 * the project's faults. Results and errors both leave through answer, which gives them the JSON
 * form that the SDK expects, apart from failures that must look like a lost connection.
 */
import type { ServerResponse } from 'node:http';
import { asRefusal, Refusal, type Status } from '../errors.ts';
import { type JsonObject, type Route, readForm, readJson, sendJson } from '../http/exchange.ts';
import { LOCAL_KEY_PREFIX, type Project, type Projects } from '../project.ts';
import { calls } from './calls.ts';
import { pageRoutes } from './pageRoutes.ts';
import { AuthRefusal } from './refusal.ts';
import { renewSession, tokensOf } from './sessions.ts';

const LARGEST_REQUEST = 64 * 1024;

/** The sign-in service as the client SDK speaks to it, and the pages that people see of it. */
export function authRoutes(projects: Projects): Route[] {
  return [
    {
      method: 'POST',
      path: /^\/identitytoolkit\.googleapis\.com\/v1\/accounts:(?<name>\w+)$/,
      async handle({ request, response, url, params: { name = '' } }) {
        await answer(response, async () => {
          // The key is looked up before the call's name, so a wrong key is reported as such even
          // when the call is unknown too. The body is read only once both are known.
          const project = projectOfKey(projects, url);
          const call = calls.get(name);
          if (!call) throw new AuthRefusal('OPERATION_NOT_ALLOWED');
          const body = await readJson(request, LARGEST_REQUEST);
          return project.faults.around(`auth/${name}`, () => call({ project, body }));
        });
      },
    },
    {
      method: 'POST',
      path: /^\/securetoken\.googleapis\.com\/v1\/token$/,
      async handle({ request, response, url }) {
        await answer(response, async () => {
          const project = projectOfKey(projects, url);
          const form = await readForm(request, LARGEST_REQUEST);
          return project.faults.around('auth/token', () => renewTokens(project, form.get('refresh_token') ?? ''));
        });
      },
    },
    ...pageRoutes(projects),
  ];
}

/**
 * The SDK gets the same ID token under two names. The refresh token is new as well, so the client
 * has to replace the one it sent.
 */
function renewTokens({ id, accounts }: Project, refreshToken: string): JsonObject {
  const session = renewSession(accounts, refreshToken);
  const tokens = tokensOf(accounts, session);
  return {
    access_token: tokens.idToken,
    id_token: tokens.idToken,
    refresh_token: tokens.refreshToken,
    expires_in: tokens.expiresIn,
    token_type: 'Bearer',
    user_id: session.account.uid,
    project_id: id,
  };
}

/**
 * A key is the local prefix followed by the project's id. A missing key becomes an empty string
 * and is refused like a foreign one.
 */
function projectOfKey(projects: Projects, url: URL): Project {
  const key = url.searchParams.get('key') ?? '';
  if (!key.startsWith(LOCAL_KEY_PREFIX)) throw new Refusal('NOT_FOUND', 'This key belongs to no project here.');
  return projects.get(key.slice(LOCAL_KEY_PREFIX.length));
}

/**
 * The work is started inside the try, so that errors from the key lookup and from reading the body
 * are answered in the same way as those of the call itself.
 */
async function answer(response: ServerResponse, work: () => Promise<JsonObject>): Promise<void> {
  try {
    sendJson(response, 200, await work());
  } catch (error) {
    sendRefusal(response, asRefusal(error));
  }
}

/** How the SDK hears of refusals that are none of its own codes. */
const CODES: Partial<Record<Status, string>> = {
  FAILED_PRECONDITION: 'CREDENTIAL_TOO_OLD_LOGIN_AGAIN',
  INTERNAL: 'INTERNAL_ERROR',
  RESOURCE_EXHAUSTED: 'TOO_MANY_ATTEMPTS_TRY_LATER',
  UNAUTHENTICATED: 'TOKEN_EXPIRED',
};

function sendRefusal(response: ServerResponse, refusal: Refusal): void {
  const { httpStatus: code, status } = refusal;
  if (status === 'UNAVAILABLE' || status === 'DEADLINE_EXCEEDED') {
    // The SDK reports a failed connection only when the answer is no JSON.
    response.writeHead(code, { 'Content-Type': 'text/plain' }).end(refusal.message);
    return;
  }
  // An AuthRefusal is tested first because its status is INVALID_ARGUMENT whatever its code.
  // Others are translated by status: RESOURCE_EXHAUSTED becomes TOO_MANY_ATTEMPTS_TRY_LATER, while
  // NOT_FOUND has no entry and is sent as it is.
  const message = refusal instanceof AuthRefusal ? refusal.message : (CODES[status] ?? status);
  sendJson(response, code, { error: { code, message, errors: [{ message, domain: 'global', reason: 'invalid' }] } });
}
