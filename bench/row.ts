/** A line of the table that the benches print. */
export interface Row {
  what: string;
  figure: string;
  goal: string;
}

export function row(what: string, value: number, unit: string, goal: string): Row {
  return { what, figure: `${value.toLocaleString('en', { maximumSignificantDigits: 3 })} ${unit}`, goal };
}

export function median(values: readonly number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
}
