import { createBrowserHistoryAdapter as createLink } from 'expo-router/build/global-state/browserHistoryAdapter';

type Link = ReturnType<typeof createLink>;
type Command = Parameters<Link['apply']>[0];

/** The browser says nothing of a step that it gave up, as when the page is left in the meantime. */
const LONGEST_STEP_MS = 10_000;

const link = createLink();
/** What follows a step within the history, until the browser has taken that. */
let waiting: Command[] | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let isOwnStep = false;

addEventListener('popstate', () => {
  isOwnStep = waiting !== undefined;
  resume();
});

/**
 * The router's link to the browser's history. By itself it gives a step 100 ms: on a busy machine the rest would then be
 * written into the wrong entry, and the late step taken for the user's "back".
 */
export const historyLink: Link = {
  apply(command) {
    if (waiting) {
      waiting.push(command);
      return;
    }
    link.apply(command);
    // The browser keeps only its newest entries, and says nothing of a step beyond them.
    if (command.op !== 'go' || Math.abs(command.delta) >= history.length) return;
    waiting = [];
    timer = setTimeout(resume, LONGEST_STEP_MS);
  },
  listen: (listener) =>
    link.listen((change) => {
      if (!isOwnStep) listener(change);
    }),
};

function resume() {
  clearTimeout(timer);
  const commands = waiting ?? [];
  waiting = undefined;
  commands.forEach(historyLink.apply);
}
