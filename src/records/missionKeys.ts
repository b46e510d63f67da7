const DAY_MS = 24 * 60 * 60 * 1000;

/** A new mission day begins at 00:00 UTC. */
export function missionDayKey(now = new Date()): string {
  return now.toISOString().slice(0, 10);
}

/** The local year and the week of the month, weeks beginning on Sunday. */
export function missionWeekKey(now = new Date()): string {
  const firstWeekday = new Date(now.getFullYear(), now.getMonth(), 1).getDay();
  return `${now.getFullYear()}-${Math.ceil((now.getDate() + firstWeekday) / 7)}`;
}

/** The days from one day key to another. NaN when either isn't one. */
export function missionDaysBetween(from: unknown, to: unknown): number {
  if (typeof from !== 'string' || typeof to !== 'string') return Number.NaN;
  return (Date.parse(to) - Date.parse(from)) / DAY_MS;
}
