/*
 * Takes the place of the router's link to the browser's history: `metro.config.cjs` puts it there.
 *
 * While something lies on top of a page, the history has a step above the page's entry. The browser's "back" leaves it,
 * which closes what is on top, and returns to it for as long as anything is open. The router never hears of the step.
 */
import { historyLink as link } from './historyLink';

type Link = typeof link;
type Handler = () => boolean;

const STEP = 'step';
/**
 * How long the step of a closed layer stays in the history. A page that opens meanwhile takes its place; otherwise the
 * browser is sent back by one.
 */
const FOLLOWING_MS = 400;

/** What "back" closes, the topmost last. */
let open: readonly Handler[] = [];
/** True at once if the page was reloaded there. */
let isOnStep = history.state?.id === STEP;
/** The router's id for the entry of the page. */
let page: string | null = null;
let timer: ReturnType<typeof setTimeout> | undefined;

// A move within the history would end the way to another site. A step that stays does no harm.
addEventListener('beforeunload', () => clearTimeout(timer));

/** Gives the browser's "back" to a handler. Returns the function that ends it. */
export function onBrowserBack(handler: Handler): () => void {
  open = [...open, handler];
  queueMicrotask(matchStep);
  return () => {
    open = open.filter((other) => other !== handler);
    matchStepLater();
  };
}

export function createBrowserHistoryAdapter(): Link {
  return { apply, listen };
}

const apply: Link['apply'] = (command) => {
  if (command.op === 'push' || command.op === 'replace') page = command.entryId;
  if (isOnStep && command.op === 'push') {
    link.apply({ ...command, op: 'replace' });
  } else {
    if (isOnStep) move(-1);
    link.apply(command);
  }
  isOnStep = false;
  matchStepLater();
};

const listen: Link['listen'] = (listener) =>
  link.listen((change) => {
    const isHere = change.id === page;
    if (change.id === STEP) {
      isOnStep = open.length > 0;
      // "Forward" led to the step of something that was closed.
      if (!isOnStep) history.back();
    } else if (open.length > 0) {
      // Two quick presses have left the page.
      if (!isHere) return history.forward();
      if (isOnStep) move(1);
      open.findLast((handler) => handler());
    } else if (isOnStep && isHere) {
      // Everything had closed already, so the press was meant for the page.
      isOnStep = false;
      history.back();
    } else {
      isOnStep = false;
      page = change.id;
      listener(change);
    }
  });

function matchStep() {
  const isNeeded = open.length > 0;
  if (isOnStep === isNeeded) return;
  if (isNeeded) link.apply({ type: 'browser-history', op: 'push', entryId: STEP, path: '' });
  else move(-1);
  isOnStep = isNeeded;
}

function matchStepLater() {
  clearTimeout(timer);
  timer = setTimeout(matchStep, FOLLOWING_MS);
}

function move(delta: number) {
  link.apply({ type: 'browser-history', op: 'go', delta });
}
