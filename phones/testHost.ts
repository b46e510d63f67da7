import type { SignIn, TestBackend } from '../e2e/support/backend.ts';
import type { Visitor } from '../e2e/support/routes.ts';

interface TestHost {
  /** Node's own: Expo replaces the global one with one that needs a native module. */
  fetch: typeof fetch;
  accounts: Partial<Record<Visitor, SignIn>>;
  backend: TestBackend;
}

/** What environment.mjs hands into the imitated phone. */
export const testHost: TestHost = Reflect.get(globalThis, 'testHost');
