import { rememberFocus } from '@/platform/input/lostFocus';

interface OpenDialog {
  element: HTMLElement;
  onEscape: () => void;
  onBrowse: () => void;
}

const FOCUSABLE = 'a[href], button, input, select, textarea, iframe, [tabindex]';

/** The open dialogs, the topmost last. Only that one gets keys. */
let open: readonly OpenDialog[] = [];

/** Puts the focus into a dialog of the page. Returns the function that leaves it and gives the focus back. */
export function enterDialog(
  element: HTMLElement,
  first: HTMLElement,
  onEscape: () => void,
  onBrowse: () => void,
): () => void {
  const giveFocusBack = rememberFocus();
  const dialog = { element, onEscape, onBrowse };
  element.addEventListener('scroll', keepInPlace, true);
  element.addEventListener('wheel', onBrowse, { passive: true });
  if (open.length === 0) document.addEventListener('keydown', takeKey, true);
  open = [...open, dialog];
  if (!element.contains(document.activeElement)) first.focus({ preventScroll: true });

  return () => {
    element.removeEventListener('scroll', keepInPlace, true);
    element.removeEventListener('wheel', onBrowse);
    open = open.filter((other) => other !== dialog);
    if (open.length === 0) document.removeEventListener('keydown', takeKey, true);
    // Restore the focus, unless something else has taken it meanwhile.
    const focused = document.activeElement;
    const lost = !focused || focused === document.body || element.contains(focused);
    if (lost) giveFocusBack();
  };
}

function takeKey(event: KeyboardEvent) {
  const top = open.at(-1);
  if (!top || event.isComposing) return;
  if (event.key === 'Escape') {
    event.preventDefault();
    event.stopPropagation();
    // Swallow the key's release too: a modal below would close on it.
    window.addEventListener('keyup', (release) => release.stopPropagation(), { capture: true, once: true });
    top.onEscape();
  } else if (event.key === 'Tab') {
    top.onBrowse();
    keepInside(top.element, event);
  }
}

function keepInside(element: HTMLElement, event: KeyboardEvent) {
  const stops = [...element.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (stop) => stop.tabIndex >= 0 && !stop.hasAttribute('disabled') && stop.getClientRects().length > 0,
  );
  const focused = document.activeElement;
  const inside = element.contains(focused) && focused !== element;
  const edge = event.shiftKey ? stops[0] : stops.at(-1);
  if (stops.length > 0 && inside && focused !== edge) return;
  event.preventDefault();
  (event.shiftKey ? stops.at(-1) : stops[0])?.focus();
}

/** Undoes the scrolling of `overflow: hidden` boxes, which browsers do to reveal a focused element. */
function keepInPlace({ target }: Event) {
  if (target instanceof HTMLElement && getComputedStyle(target).overflowY === 'hidden') target.scrollTop = 0;
}
