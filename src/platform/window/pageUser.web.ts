import type * as Native from './pageUser';

const KEY = 'korvex.pageUser';

/** Undefined until the session is restored. */
let pageUser: string | undefined;

export const setPageUser: typeof Native.setPageUser = (uid = '') => {
  pageUser = uid;
  localStorage.setItem(KEY, uid);
};

/**
 * "Back" can bring an earlier page back whole, as if nothing had happened meanwhile. If another page has changed the user,
 * it is loaded anew, before anybody sees it and before it tells the server that its user is there.
 */
function onVisible(event: Event) {
  if (document.hidden || pageUser === undefined || localStorage.getItem(KEY) === pageUser) return;
  event.stopImmediatePropagation();
  document.body.hidden = true;
  // Nobody is asked about what the former user has left in a form.
  addEventListener('beforeunload', (closing) => closing.stopImmediatePropagation(), { capture: true });
  location.reload();
}
globalThis.addEventListener?.('visibilitychange', onVisible, { capture: true });
