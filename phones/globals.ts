import { watchForFaults } from './faults.ts';
import { phoneFetch, StreamingRequest } from './imitations/network.ts';

const globals = {
  self: globalThis,
  navigator: { product: 'ReactNative' },
  fetch: phoneFetch,
  XMLHttpRequest: StreamingRequest,
  requestIdleCallback: (work: () => void) => setTimeout(work, 0),
};
for (const [name, value] of Object.entries(globals)) {
  Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}

watchForFaults();
