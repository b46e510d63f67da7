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

/** Runs a server function for the signed-in user. Its failures reach the caller unchanged. */
export async function callFunction(name: string, data: object, timeoutMs: number): Promise<unknown> {
  const answer = await httpsCallable(connected(), name, { timeout: timeoutMs })(data);
  return answer.data;
}
