/** The part of a video that is kept. All times here are milliseconds from the beginning of the video. */
export interface TrimWindow {
  readonly start: number;
  readonly end: number;
}

/** Only a video that is shorter itself has a shorter window. */
const SHORTEST_MS = 1000;

/** The window that was asked for, fitted to the video. An end that isn't after the start means up to the end. */
export function fittedWindow(asked: TrimWindow, duration: number): TrimWindow {
  const whole = withStart({ start: 0, end: duration }, asked.start);
  return asked.end > whole.start ? withEnd(whole, asked.end, duration) : whole;
}

export function withStart({ end }: TrimWindow, start: number): TrimWindow {
  return { start: Math.max(0, Math.min(start, end - SHORTEST_MS)), end };
}

export function withEnd({ start }: TrimWindow, end: number, duration: number): TrimWindow {
  return { start, end: Math.min(duration, Math.max(end, start + SHORTEST_MS)) };
}

/** The time in the window that is nearest to this one. */
export function heldIn({ start, end }: TrimWindow, time: number): number {
  return Math.min(end, Math.max(start, time));
}
