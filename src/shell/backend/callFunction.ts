import { connectFunctionsEmulator, type Functions, getFunctions, httpsCallable } from 'firebase/functions';
import { connectLocally, firebaseApp } from './firebase';

const REGION = 'us-central1';

let functions: Functions | undefined;

function connected(): Functions {
  if (functions) return functions;
  functions = getFunctions(firebaseApp, REGION);
  connectLocally(functions, connectFunctionsEmulator);
  // The SDK races each request against this promise, which never settles: a single one would keep every answer.
  Object.defineProperty(functions, 'cancelAllRequests', { get: () => new Promise(() => undefined) });
  return functions;
}

/** Runs a server function for the signed-in user. A refusal fails with the server's own message. */
export async function callFunction(name: string, data: object, timeoutMs: number): Promise<unknown> {
  try {
    const answer = await httpsCallable(connected(), name, { timeout: timeoutMs })(data);
    return answer.data;
  } catch (error) {
    // The SDK appends the HTTP status to it: "username-taken [409]".
    if (error instanceof Error) error.message = error.message.replace(/ \[\d{3}\]$/, '');
    throw error;
  }
}
