import { Refusal } from '../errors.ts';
import { replaceSports } from '../functions/sports/sportsScores.ts';
import { type JsonObject, type Route, readJson, sendJson } from '../http/exchange.ts';
import { choice, text } from '../http/fields.ts';
import { isFromForeignPage, isFromThisMachine } from '../http/thisMachine.ts';
import { LOCAL_PROJECT, type Project, type Projects } from '../project.ts';
import { createAccount, showAccount } from './accounts.ts';
import { giveContent } from './content.ts';
import { changeDocument, deleteDocument, replaceDocument, showAllDocuments, showDocuments } from './documents.ts';
import { fromPlain } from './plainJson.ts';
import { reset } from './reset.ts';

interface Call {
  readonly project: Project;
  /** What the path names after the name of the call. */
  readonly target: string;
  readonly query: URLSearchParams;
  readonly body: JsonObject;
}

/** Lets tests prepare and inspect the backend: see docs/control-api.md. */
export function controlRoutes(projects: Projects): Route[] {
  const call = (method: Route['method'], path: string, answer: (call: Call) => unknown): Route => ({
    method,
    path: new RegExp(`^/__control/${path}$`),
    async handle({ request, response, url, params }) {
      if (!isFromThisMachine(request) || isFromForeignPage(request)) {
        throw new Refusal('PERMISSION_DENIED', 'Only for callers on this machine.');
      }
      const query = url.searchParams;
      const project = projects.get(query.get('project') ?? LOCAL_PROJECT);
      const body = await readJson(request);
      sendJson(response, 200, (await answer({ project, target: params.target ?? '', query, body })) ?? {});
    },
  });
  return [
    call('POST', 'reset', ({ project, body }) => reset(project, choice(body, 'seed', ['empty', 'demo']))),
    call('POST', 'accounts', ({ project, body }) => createAccount(project, body)),
    call('GET', 'accounts/(?<target>[^/]+)', ({ project, target }) => showAccount(project, target)),
    call('GET', 'documents', ({ project }) => showAllDocuments(project)),
    call('GET', 'documents/(?<target>.+)', ({ project, target }) => showDocuments(project, target)),
    call('PUT', 'documents/(?<target>.+)', ({ project, target, body }) => replaceDocument(project, target, body)),
    call('PATCH', 'documents/(?<target>.+)', ({ project, target, body }) => changeDocument(project, target, body)),
    call('DELETE', 'documents/(?<target>.+)', ({ project, target }) => deleteDocument(project, target)),
    call('GET', 'outbox', ({ project }) => project.outbox.all()),
    call('POST', 'review', ({ project, body }) => project.review.setMode(choice(body, 'mode', ['auto', 'hold']))),
    call('POST', 'review/all', ({ project }) => project.review.decideAll()),
    call('POST', 'review/(?<target>.+)', ({ project, target, body }) =>
      project.review.decide(target, choice(body, 'status', ['approved', 'rejected', 'flagged', 'hidden'])),
    ),
    call('GET', 'calls', ({ project, query }) => project.calls.named(query.get('name'))),
    call('GET', 'reads', ({ project }) => project.reads.take()),
    call('POST', 'faults', ({ project, body }) =>
      project.faults.order(text(body, 'target', { min: 1, max: 200 }), body),
    ),
    {
      method: 'GET',
      path: /^\/__control\/media\/(?<name>[\w.-]+)$/,
      handle: ({ response, params }) => void response.writeHead(302, { Location: `/media/${params.name}` }).end(),
    },
    call('POST', 'sports', ({ project, body }) => replaceSports(project.store, fromPlain(body))),
    call('POST', 'content', ({ project, body }) => giveContent(project, body)),
  ];
}
