import type { IncomingMessage } from 'node:http';
import { asRefusal, Refusal } from '../errors.ts';
import { type Exchange, type Route, readForm } from '../http/exchange.ts';
import { isFromOtherOrigin, isFromThisMachine, isLoopbackName } from '../http/thisMachine.ts';
import { type Page, sendPage } from '../pages/page.ts';
import { LOCAL_PROJECT, type Project, type Projects } from '../project.ts';
import { googleTokenOf, READY_ACCOUNTS } from './google.ts';
import { applyPasswordReset, applyVerification, ownAddress, VERIFIED_PAGE } from './mailedLinks.ts';
import { googleChooser, googleChosen, mailbox, notice, passwordForm } from './pages.ts';
import { type AuthCode, AuthRefusal } from './refusal.ts';

interface Visit {
  readonly request: IncomingMessage;
  readonly project: Project;
  readonly query: URLSearchParams;
  /** What the page's form sends; empty when the page is opened. */
  readonly form: URLSearchParams;
}

type Outcome = Page | { readonly continueTo: string };
type Visited = (visit: Visit) => Outcome | Promise<Outcome>;

const LARGEST_FORM = 16 * 1024;
const OPEN_APP = { label: 'Abrir Korvex', href: '/' };

export function pageRoutes(projects: Projects): Route[] {
  const page = (method: Route['method'], path: RegExp, visited: Visited): Route => ({
    method,
    path,
    sameOriginOnly: true,
    handle: (exchange) => show(projects, exchange, visited),
  });
  return [
    page('GET', /^\/auth\/action$/, openMailedLink),
    page('POST', /^\/auth\/action$/, saveNewPassword),
    page('GET', /^\/verify-email\.html$/, greetVerified),
    page('GET', /^\/local-google$/, offerGoogleAccounts),
    page('POST', /^\/local-google$/, chooseGoogleAccount),
    page('GET', /^\/local-mail$/, openMailbox),
  ];
}

function openMailedLink({ project, query }: Visit): Outcome {
  const code = query.get('oobCode') ?? '';
  if (query.get('mode') === 'resetPassword') return newPasswordForm(project, code);
  applyVerification(project.accounts, code);
  return { continueTo: ownAddress(project.origin, query.get('continueUrl') ?? VERIFIED_PAGE) };
}

async function saveNewPassword({ project, query, form }: Visit): Promise<Outcome> {
  const code = query.get('oobCode') ?? '';
  try {
    await applyPasswordReset(project.accounts, code, form.get('password') ?? '');
  } catch (error) {
    if (!isRefused(error, 'WEAK_PASSWORD')) throw error;
    return newPasswordForm(project, code, 'La contraseña debe tener al menos 6 caracteres.');
  }
  return notice('Contraseña cambiada', 'Vuelve a Korvex e inicia sesión con tu contraseña nueva.', {
    ...OPEN_APP,
    href: ownAddress(project.origin, query.get('continueUrl') ?? '/'),
  });
}

function newPasswordForm({ accounts }: Project, code: string, complaint?: string): Page {
  const { kind, uid } = accounts.codes.read(code);
  const account = accounts.get(uid);
  if (kind !== 'PASSWORD_RESET' || !account) throw new AuthRefusal('INVALID_OOB_CODE');
  return passwordForm(account.email, complaint);
}

function greetVerified(): Page {
  return notice('Correo verificado', 'Tu cuenta está activa. Vuelve a Korvex e inicia sesión.', OPEN_APP);
}

function offerGoogleAccounts({ request, project, query }: Visit): Page {
  requireThisMachine(request);
  appOriginOf(project, query);
  return googleChooser(READY_ACCOUNTS);
}

function chooseGoogleAccount({ request, project, query, form }: Visit): Page {
  requireThisMachine(request);
  const appOrigin = appOriginOf(project, query);
  const chosen = { email: form.get('email') ?? '', name: form.get('name') ?? '' };
  try {
    return googleChosen(googleTokenOf(project.accounts, chosen), appOrigin);
  } catch (error) {
    if (!isRefused(error, 'INVALID_EMAIL')) throw error;
    return googleChooser(READY_ACCOUNTS, 'Escribe un correo válido.');
  }
}

function openMailbox({ request, project }: Visit): Page {
  requireThisMachine(request);
  return mailbox(project.outbox.all());
}

/**
 * The mailbox and the Google chooser let their user sign in as anybody, so only this machine gets them.
 * Another local page may open them in a window, but not submit the chooser's form in the user's place.
 */
function requireThisMachine(request: IncomingMessage): void {
  if (!isFromThisMachine(request) || isFromOtherOrigin(request)) {
    throw new Refusal('PERMISSION_DENIED', 'Only for callers on this machine.');
  }
}

/** The window that opened the chooser names itself; the token is handed to pages of the app and to nobody else. */
function appOriginOf({ origin }: Project, query: URLSearchParams): string {
  const opener = URL.parse(query.get('return') ?? '');
  if (opener && (opener.origin === origin || isLoopbackName(opener.hostname))) return opener.origin;
  throw new Refusal('INVALID_ARGUMENT', 'The return address is no page of the app.');
}

async function show(projects: Projects, { request, response, url }: Exchange, visited: Visited): Promise<void> {
  // Mail scanners ask for a link's head before anybody opens it. That must not use up its code.
  if (request.method === 'HEAD') {
    response.writeHead(200).end();
    return;
  }
  try {
    const query = url.searchParams;
    const project = projects.get(query.get('project') ?? LOCAL_PROJECT);
    const form = await readForm(request, LARGEST_FORM);
    const outcome = await visited({ request, project, query, form });
    if ('continueTo' in outcome) response.writeHead(303, { Location: outcome.continueTo }).end();
    else sendPage(response, 200, outcome);
  } catch (error) {
    const refusal = asRefusal(error);
    sendPage(response, refusal.httpStatus, explain(refusal));
  }
}

function explain(refusal: Refusal): Page {
  if (isRefused(refusal, 'EXPIRED_OOB_CODE')) {
    return notice('El enlace ha caducado', 'Pide otro desde Korvex.', OPEN_APP);
  }
  if (isRefused(refusal, 'INVALID_OOB_CODE')) {
    return notice(
      'Este enlace ya no sirve',
      'Si ya lo usaste, inicia sesión. Si no, pide otro desde Korvex.',
      OPEN_APP,
    );
  }
  if (refusal.status === 'PERMISSION_DENIED') {
    return notice('Solo en este equipo', 'Abre esta página en el equipo donde funciona Korvex, como "localhost".');
  }
  return notice('No se pudo abrir la página', 'Vuelve a Korvex e inténtalo de nuevo.', OPEN_APP);
}

function isRefused(error: unknown, code: AuthCode): boolean {
  return error instanceof AuthRefusal && error.code === code;
}
