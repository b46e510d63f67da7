import { scrollBehavior } from './scrollBehavior';
import type * as Native from './wheelBeside';

/** One turn of a wheel sends a burst of events. A pause of this length ends it. */
const BURST_GAP_MS = 200;
/** A notch of a wheel moves the page further than this, and is animated. The small steps of a trackpad are not. */
const NOTCH = 50;
const DIALOG = '[aria-modal=true]';

let scroller: Element | undefined;
let goal = 0;
let lastAt = Number.NEGATIVE_INFINITY;

export const listenForWheelBeside: typeof Native.listenForWheelBeside = () =>
  addEventListener('wheel', onWheel, { passive: true });

function onWheel({ target, deltaX, deltaY, ctrlKey, timeStamp, isTrusted }: WheelEvent): void {
  if (!isTrusted || ctrlKey || Math.abs(deltaX) >= Math.abs(deltaY) || !(target instanceof Element)) return;
  // Search once for each burst: most of them are over a list, which the browser scrolls by itself.
  if (timeStamp - lastAt > BURST_GAP_MS) {
    scroller = scrollerBeside(target);
    goal = scroller?.scrollTop ?? 0;
  }
  lastAt = timeStamp;
  if (!scroller || scroller.contains(target)) return;
  // What listens to the scroller's own wheel hears this one too, and may take it: shorts turn by pages.
  const copy = new WheelEvent('wheel', { bubbles: true, cancelable: true, deltaX, deltaY });
  if (!scroller.dispatchEvent(copy)) return;
  goal = Math.min(Math.max(0, goal + deltaY), scroller.scrollHeight - scroller.clientHeight);
  // react-native-web puts a `scrollTo` of its own on the element.
  const top = goal - scroller.scrollTop;
  scroller.scrollBy({ top, behavior: Math.abs(deltaY) > NOTCH ? scrollBehavior() : 'instant' });
}

/** The scroller closest to the target in the document. None if the target lies in one already, or behind a dialog. */
function scrollerBeside(target: Element): Element | undefined {
  const dialog = target.closest(DIALOG) ?? document.querySelector(DIALOG);
  if (dialog && !dialog.contains(target)) return;
  for (let around: Element | null = target; around; around = around.parentElement) if (scrolls(around)) return;
  const scrollers = [...(dialog ?? document).querySelectorAll('div')].filter(scrolls);
  for (let around: Element | null = target; around; around = around.parentElement) {
    const closest = scrollers.find((element) => around?.contains(element));
    if (closest) return closest;
  }
}

function scrolls(element: Element): boolean {
  const overflows = element.scrollHeight > element.clientHeight;
  return overflows && /auto|scroll/.test(getComputedStyle(element).overflowY) && element.checkVisibility();
}
