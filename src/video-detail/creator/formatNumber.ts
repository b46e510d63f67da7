/** "1.5K", "2M". Just below a million it reads "1000K". */
export function formatNumber(value: unknown): string {
  const count = Number(value) || 0;
  if (count >= 1_000_000) return `${short(count / 1_000_000)}M`;
  return count >= 1000 ? `${short(count / 1000)}K` : String(count);
}

function short(count: number): string {
  return count.toFixed(1).replace('.0', '');
}
