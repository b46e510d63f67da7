/** The keyframes of one loader cycle, for progress 0 to 1. */
export const PULSE_MS = 1350;
export const MARK_TIMES = [0, 0.5, 1];
export const MARK_OPACITY = [0.72, 1, 0.72];
export const MARK_SCALE = [0.94, 1, 0.94];
export const BAR_OPACITY = [0.3, 1, 0.3, 0.3];
export const BAR_OPACITY_STILL = 0.8;

/** Each bar lights up a little after the one to its left. */
export function barTimes(index: number): number[] {
  return [0, 0.15 + 0.18 * index, 0.4 + 0.18 * index, 1];
}

export interface LoaderPulseProps {
  size: number;
  running: boolean;
  barColors: readonly string[];
}

export function barLayout(size: number) {
  const gap = Math.max(2, size / 16);
  return {
    row: { flexDirection: 'row', gap, marginTop: gap },
    bar: { width: size * 0.22, height: gap, borderRadius: 4 },
  } as const;
}
