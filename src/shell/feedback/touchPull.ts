interface TouchPull {
  /** Called with the damped distance by which the list is pulled down. */
  onPull: (distance: number) => void;
  onRelease: (distance: number) => void;
}

const RESISTANCE = 0.45;
const FARTHEST = 96;

/** Reports a pull by touch at the top of a scrolling element. Returns the function that stops it. */
export function followTouchPull(scroller: HTMLElement, { onPull, onRelease }: TouchPull): () => void {
  let start: Touch | null = null;
  let distance = 0;

  const begin = (event: TouchEvent) => {
    start = event.touches.length === 1 && atTop(event.target, scroller) ? (event.touches[0] ?? null) : null;
    distance = 0;
  };
  const move = (event: TouchEvent) => {
    const touch = event.touches[0];
    if (!start || !touch) return;
    const down = touch.clientY - start.clientY;
    const aside = Math.abs(touch.clientX - start.clientX);
    if (distance === 0 && (down <= 0 || aside > down || !event.cancelable)) {
      // The gesture is a scroll or a sideways swipe: ignore it until the finger lifts.
      if (down !== 0 || aside !== 0) start = null;
      return;
    }
    event.preventDefault();
    distance = Math.min(FARTHEST, Math.max(0.1, down * RESISTANCE));
    onPull(distance);
  };
  const end = () => {
    if (distance > 0) onRelease(distance);
    start = null;
    distance = 0;
  };

  scroller.addEventListener('touchstart', begin, { passive: true });
  scroller.addEventListener('touchmove', move, { passive: false });
  scroller.addEventListener('touchend', end);
  scroller.addEventListener('touchcancel', end);
  return () => {
    scroller.removeEventListener('touchstart', begin);
    scroller.removeEventListener('touchmove', move);
    scroller.removeEventListener('touchend', end);
    scroller.removeEventListener('touchcancel', end);
  };
}

/** Neither the list nor anything in it under the finger is scrolled down. */
function atTop(target: EventTarget | null, scroller: HTMLElement): boolean {
  for (let element = target instanceof Element ? target : null; element; element = element.parentElement) {
    if (element.scrollTop > 0) return false;
    if (element === scroller) return true;
  }
  return false;
}
