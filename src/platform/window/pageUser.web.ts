import { keptText } from './keptText';
import type * as Native from './pageUser';

const KEY = 'korvex.pageUser';

/** Until the session is restored, whoever was signed in when the page began to load. */
let pageUser = keptText(KEY) ?? '';

export const setPageUser: typeof Native.setPageUser = (uid = '') => {
  localStorage.setItem(KEY, uid);
  pageUser = uid;
};

/**
 * "Back" can bring an earlier page back whole, as if nothing had happened meanwhile. If another page has changed the user,
 * it is loaded anew, before anybody sees it and before it tells the server that its user is there.
 */
function onVisible(event: Event) {
  if (document.hidden || (localStorage.getItem(KEY) ?? '') === pageUser) return;
  event.stopImmediatePropagation();
  document.body.hidden = true;
  // Nobody is asked about what the former user has left in a form.
  addEventListener('beforeunload', (closing) => closing.stopImmediatePropagation(), { capture: true });
  location.reload();
}
globalThis.addEventListener?.('visibilitychange', onVisible, { capture: true });
