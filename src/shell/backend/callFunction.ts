import { connectFunctionsEmulator, type Functions, getFunctions, httpsCallable } from 'firebase/functions';
import { connectLocally, firebaseApp } from './firebase';

const REGION = 'us-central1';

let functions: Functions | undefined;

function connected(): Functions {
  if (functions) return functions;
  functions = getFunctions(firebaseApp, REGION);
  connectLocally(functions, connectFunctionsEmulator);
  return functions;
}

/** Runs a server function for the signed-in user. Its failures reach the caller unchanged. */
export async function callFunction(name: string, data: object, timeoutMs: number): Promise<unknown> {
  const answer = await httpsCallable(connected(), name, { timeout: timeoutMs })(data);
  return answer.data;
}
