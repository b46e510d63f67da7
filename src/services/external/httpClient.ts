/*
 * Makes a client that sends requests to one server and returns the parsed JSON. `request` checks
 * the settings and the path first, then runs `send` within `abortable`, so one time-out spans
 * fetching the token, the request and reading the body. `readAnswer` turns the response into a
 * value or an `ApiError`. A failure of `fetch` itself, such as a lost connection, is passed on
 * unchanged.
 */
import { uiText } from '@/i18n/uiText';

/**
 * The limit for a whole request, unless the settings give another.
 */
const TIMEOUT_MS = 15_000;

export class ApiError extends Error {
  override readonly name = 'ApiError';
  /** The HTTP status; 0 when nothing was sent. */
  readonly status: number;
  /**
   * Either the code from the server's error body or one set in this module; undefined when the
   * server names none.
   */
  readonly code: string | undefined;

  constructor(message: string, status: number, code?: string) {
    super(message);
    this.status = status;
    this.code = code;
  }
}

interface HttpClientSettings {
  baseUrl: string;
  /** Resolves with undefined when signed out. */
  getAccessToken?: () => Promise<string | undefined>;
  timeoutMs?: number;
}

export interface HttpClient {
  /** Fails with an `ApiError`, or with an "AbortError" after the caller's signal or the time-out. */
  request(path: string, init?: RequestInit): Promise<unknown>;
}

/** A JSON client for one server. */
export function createHttpClient({ baseUrl, getAccessToken, timeoutMs = TIMEOUT_MS }: HttpClientSettings): HttpClient {
  async function send(path: string, init: RequestInit): Promise<unknown> {
    // A copy, so the caller's headers stay as they are whichever form they have. Accept and, with
    // a token, Authorization replace the caller's values.
    const headers = new Headers(init.headers);
    headers.set('Accept', 'application/json');
    const token = await getAccessToken?.();
    if (token) headers.set('Authorization', `Bearer ${token}`);
    // Only text is taken for JSON. For a form `fetch` has to set the type itself, because it
    // includes the boundary between the parts. A type that the caller chose is kept.
    if (typeof init.body === 'string' && !headers.has('Content-Type')) headers.set('Content-Type', 'application/json');
    return readAnswer(await fetch(baseUrl + path, { ...init, headers }));
  }

  return {
    async request(path, init = {}) {
      if (!baseUrl) throw new ApiError('Servidor pendiente de configurar.', 0, 'NOT_CONFIGURED');
      if (!/^\/(?!\/)/.test(path)) throw new ApiError(uiText('Ruta de API inválida.'), 0, 'INVALID_ROUTE');
      // The inner signal replaces the caller's in `init`. The caller's is handed over separately,
      // and `abortable` listens to both it and the timer.
      return abortable((signal) => send(path, { ...init, signal }), timeoutMs, init.signal);
    },
  };
}

async function readAnswer(response: Response): Promise<unknown> {
  // Must come before the parsing, which would take the empty body for an invalid answer.
  if (response.status === 204) return undefined;
  // Null stands for a body that can't be parsed as well as for the JSON value null; both are
  // treated alike below.
  const body = await response.json().catch(() => null);
  if (!response.ok) {
    // An error page in HTML gives null here, so the general message is used together with the real
    // status.
    const { message, code } = body?.error ?? {};
    throw new ApiError(message || uiText('Error del servidor.'), response.status, code);
  }
  // Checked after the status, so that a failed request reports its own status and message first.
  if (body === null) throw new ApiError(uiText('Respuesta JSON inválida.'), response.status, 'INVALID_RESPONSE');
  return body;
}

/** Rejects as soon as the signal or the time-out aborts it, even when `work` ignores its signal. */
async function abortable<T>(
  work: (signal: AbortSignal) => Promise<T>,
  timeoutMs: number,
  outer?: AbortSignal | null,
): Promise<T> {
  // One controller joins both causes, so `work` has a single signal to obey.
  const control = new AbortController();
  const abort = () => control.abort();
  // The listener has to be in place before `abort` can run below, or an early abort would never
  // reject this promise.
  const aborted = new Promise<never>((_, reject) => {
    control.signal.addEventListener('abort', () =>
      reject(Object.assign(new Error('Request aborted'), { name: 'AbortError' })),
    );
  });
  outer?.addEventListener('abort', abort);
  // A signal that was aborted earlier doesn't fire its event again, so its state is checked by
  // hand.
  if (outer?.aborted) abort();
  const timer = setTimeout(abort, timeoutMs);
  try {
    // `work` is started even after an early abort, but with an aborted signal. `aborted` stands
    // first, so its error wins when both have already failed.
    return await Promise.race([aborted, work(control.signal)]);
  } finally {
    // Without this the timer would run on after an answer, and a signal used for many requests
    // would gather listeners.
    clearTimeout(timer);
    outer?.removeEventListener('abort', abort);
  }
}
