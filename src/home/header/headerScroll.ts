import type { NativeScrollEvent } from 'react-native';

type Direction = -1 | 0 | 1;
type ScrollMeasures = Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>;

export interface HomeHeaderScrollState {
  /** Never beyond the ends of the content, however far the list is pulled. */
  y: number;
  contentHeight: number;
  viewportHeight: number;
  /** A finger moves the list. */
  dragging: boolean;
  /** The list runs on by itself. */
  momentum: boolean;
  /** 1: down the list. */
  direction: Direction;
  /** Travelled in this direction since it began, or since the header last moved. */
  distance: number;
  /** Where the finger was heading when it was lifted. */
  releasedDirection: Direction;
}

const THRESHOLD = 14;
const TOP = 2;
const SMALLEST_MOVE = 0.5;

export function createHomeHeaderScroll(): HomeHeaderScrollState {
  return {
    y: 0,
    contentHeight: 0,
    viewportHeight: 0,
    dragging: false,
    momentum: false,
    direction: 0,
    distance: 0,
    releasedDirection: 0,
  };
}

function metrics({ contentOffset, contentSize, layoutMeasurement }: ScrollMeasures) {
  const contentHeight = contentSize.height;
  const viewportHeight = layoutMeasurement.height;
  const farthest = viewportHeight > 0 ? Math.max(0, contentHeight - viewportHeight) : Number.POSITIVE_INFINITY;
  return { y: Math.min(farthest, Math.max(0, contentOffset.y)), contentHeight, viewportHeight };
}

export function beginHomeHeaderDrag(event: ScrollMeasures): HomeHeaderScrollState {
  return { ...createHomeHeaderScroll(), ...metrics(event), dragging: true };
}

export function endHomeHeaderDrag(state: HomeHeaderScrollState): HomeHeaderScrollState {
  return { ...state, dragging: false, releasedDirection: state.direction };
}

export function homeHeaderMomentum(
  state: HomeHeaderScrollState,
  event: ScrollMeasures,
  active: boolean,
): HomeHeaderScrollState {
  const next = { ...state, ...metrics(event), dragging: false, momentum: active, distance: 0 };
  return active ? next : { ...next, direction: 0, releasedDirection: 0 };
}

/** `browserScroll`: the person scrolls, though no drag or fling was reported. */
export function updateHomeHeaderScroll(
  state: HomeHeaderScrollState,
  event: ScrollMeasures,
  browserScroll = false,
): { state: HomeHeaderScrollState; action?: 'hide' | 'show' } {
  const next = { ...state, ...metrics(event) };
  const isByPerson = browserScroll || state.dragging || state.momentum;
  const resting = { ...next, direction: 0, distance: 0 } as const;
  if (!isByPerson) return { state: resting };
  // At the top there is no further move up that could bring the header back.
  if (isResized(state, next)) return { state: resting, action: next.y <= TOP ? 'show' : undefined };

  const delta = next.y - state.y;
  if (Math.abs(delta) < SMALLEST_MOVE) return { state: next };
  const direction = delta > 0 ? 1 : -1;
  // A list that bounces back at its end runs against the finger.
  if (state.momentum && state.releasedDirection !== direction) return { state: { ...next, distance: 0 } };

  const distance = (direction === state.direction ? state.distance : 0) + Math.abs(delta);
  const isBackAtTop = direction === -1 && next.y <= TOP;
  if (distance < THRESHOLD && !isBackAtTop) return { state: { ...next, direction, distance } };
  return { state: { ...next, direction, distance: 0 }, action: direction === 1 ? 'hide' : 'show' };
}

/** New rows, or another window, move the content without anybody scrolling. */
function isResized(before: HomeHeaderScrollState, after: HomeHeaderScrollState): boolean {
  const differs = (old: number, now: number) => old > 0 && Math.abs(old - now) > 1;
  return differs(before.contentHeight, after.contentHeight) || differs(before.viewportHeight, after.viewportHeight);
}
