import { Refusal } from '../errors.ts';
import { isObject, type JsonObject, type Route, readJson, sendJson } from '../http/exchange.ts';
import type { Project, Projects } from '../project.ts';
import { acceptLegalTerms } from './acceptLegalTerms.ts';
import { accountHelp } from './accountHelp.ts';
import { adminPanel } from './admin/adminPanel.ts';
import type { Callable, OpenCallable } from './callable.ts';
import { searchChannels } from './channels/searchChannels.ts';
import { groupAction } from './groups/groupAction.ts';
import { notificationDevice } from './notificationDevice.ts';
import { notificationPreferences } from './notificationPreferences.ts';
import { profileSetup } from './profileSetup.ts';
import { promotionAction } from './promotionAction.ts';
import { referralAction } from './referralAction.ts';
import { renderVideoEdit } from './render/renderVideoEdit.ts';
import { safetyAction } from './safetyAction.ts';
import { sendWelcomeEmail } from './sendWelcomeEmail.ts';
import { sportsScores } from './sports/sportsScores.ts';

/** Every function that the app can call. A new one gets a file beside this one and a line here. */
const FUNCTIONS: readonly (Callable | OpenCallable)[] = [
  acceptLegalTerms,
  accountHelp,
  adminPanel,
  groupAction,
  notificationDevice,
  notificationPreferences,
  profileSetup,
  promotionAction,
  referralAction,
  renderVideoEdit,
  safetyAction,
  searchChannels,
  sendWelcomeEmail,
  sportsScores,
];

const LARGEST_REQUEST = 64 * 1024;

export function functionRoutes(projects: Projects): Route[] {
  return [
    {
      method: 'POST',
      path: /^\/(?<project>[^/]+)\/us-central1\/(?<name>[^/]+)$/,
      async handle({ request, response, params }) {
        const { project: id = '', name = '' } = params;
        const project = projects.get(id);
        const target = FUNCTIONS.find((entry) => entry.name === name);
        if (!target) throw new Refusal('NOT_FOUND', `There is no function "${name}".`);
        const data = dataOf(await readJson(request, LARGEST_REQUEST));
        const result = await call(project, target, request.headers.authorization, data);
        sendJson(response, 200, { result: result ?? null });
      },
    },
  ];
}

function dataOf({ data }: JsonObject): JsonObject {
  if (data === null) return {};
  if (isObject(data)) return data;
  throw new Refusal('INVALID_ARGUMENT', 'The request carries no "data".');
}

async function call(
  project: Project,
  target: Callable | OpenCallable,
  authorization: string | undefined,
  data: JsonObject,
): Promise<unknown> {
  const { name } = target;
  if ('open' in target) {
    return logged(project, name, null, without(data, target.secrets), () => target.run(project, data));
  }
  const caller = project.accounts.callerOf(authorization);
  const account = caller && project.accounts.get(caller.uid);
  if (!account) throw new Refusal('UNAUTHENTICATED', 'Sign in first.');
  return logged(project, name, caller.uid, data, () => target.run({ project, caller, account }, data));
}

async function logged(
  project: Project,
  name: string,
  uid: string | null,
  data: JsonObject,
  work: () => unknown,
): Promise<unknown> {
  let ok = false;
  try {
    const result = await project.faults.around(`functions/${name}`, work);
    ok = true;
    return result;
  } finally {
    project.calls.add({ name, uid, data, ok });
  }
}

function without(data: JsonObject, secrets: readonly string[]): JsonObject {
  return Object.fromEntries(Object.entries(data).filter(([name]) => !secrets.includes(name)));
}
