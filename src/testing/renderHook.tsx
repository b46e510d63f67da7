import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { onTestFinished } from 'vitest';

function Probe({ run }: { run: () => void }) {
  run();
  return null;
}

/** Renders a hook until the test ends. The test needs a page: `// @vitest-environment happy-dom`. */
export function renderHook<Args extends unknown[], Result>(hook: (...args: Args) => Result, ...first: Args) {
  const root = createRoot(document.createElement('div'));
  let result: Result;
  const rerender = (...args: Args) => {
    const run = () => {
      result = hook(...args);
    };
    flushSync(() => root.render(<Probe run={run} />));
  };
  rerender(...first);
  onTestFinished(() => root.unmount());
  return {
    /** What the hook returned last. */
    get current() {
      return result;
    },
    rerender,
  };
}
