import pageConsole from 'node:console';
import { registerHooks } from 'node:module';
import { SimpleXmlHttpRequest } from './xmlHttpRequest.ts';

/**
 * Node is offered a build of the document client that speaks gRPC. Whoever imports this module
 * before the client gets the browser's build instead, which is what speaks to this backend.
 */
registerHooks({
  resolve: (specifier, context, next) =>
    next(specifier, specifier === '@firebase/firestore' ? { ...context, conditions: ['browser', 'import'] } : context),
});

// It makes transactions and counts through this one, which a DOM test environment has.
globalThis.XMLHttpRequest ??= SimpleXmlHttpRequest as unknown as typeof XMLHttpRequest;

if ('document' in globalThis) {
  // The page reports failed requests on this console, past the test runner, which prints only what failing tests say.
  pageConsole.error = (...said) => console.error(...said);

  // The client takes its leave when it is closed. A test may have stopped the backend by then.
  navigator.sendBeacon = (url) => {
    fetch(url, { method: 'POST' }).catch(() => {});
    return true;
  };
}
