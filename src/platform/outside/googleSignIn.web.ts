import { firebaseSettings, localBackendOrigin } from '../buildSettings';
import type * as Native from './googleSignIn';

const CLOSED_CHECK = 400;

/** Browsers have no native sign-in; the local backend offers an account chooser of its own in its place. */
export const requestGoogleIdToken: typeof Native.requestGoogleIdToken = async () => {
  const backend = localBackendOrigin();
  if (!backend) throw new Error('AUTH_BUILD_REQUIRED');
  const address = new URL('/local-google', backend);
  address.searchParams.set('project', firebaseSettings().projectId);
  address.searchParams.set('return', globalThis.location.origin);
  const chooser = globalThis.open(address, 'korvex-google', 'popup,width=420,height=640');
  if (!chooser) throw new Error('auth/popup-blocked');
  return answerOf(chooser, new URL(backend).origin);
};

function answerOf(chooser: Window, origin: string): Promise<string | null> {
  return new Promise((resolve) => {
    const end = (idToken: string | null) => {
      clearInterval(closedCheck);
      globalThis.removeEventListener('message', take);
      chooser.close();
      resolve(idToken);
    };
    const take = (event: MessageEvent<unknown>) => {
      if (event.source !== chooser || event.origin !== origin) return;
      const idToken = tokenIn(event.data);
      if (idToken) end(idToken);
    };
    const closedCheck = setInterval(() => {
      if (chooser.closed) end(null);
    }, CLOSED_CHECK);
    globalThis.addEventListener('message', take);
  });
}

function tokenIn(message: unknown): string | null {
  const { type, idToken } = (message ?? {}) as { type?: unknown; idToken?: unknown };
  return type === 'google-id-token' && typeof idToken === 'string' ? idToken : null;
}
