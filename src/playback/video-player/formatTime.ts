/** "0:59", "12:05", "1:02:03". */
export function formatTime(millis: number): string {
  const all = Number.isFinite(millis) ? Math.max(0, Math.floor(millis / 1000)) : 0;
  const hours = Math.floor(all / 3600);
  const minutes = Math.floor((all % 3600) / 60);
  const seconds = String(all % 60).padStart(2, '0');
  return hours > 0 ? `${hours}:${String(minutes).padStart(2, '0')}:${seconds}` : `${minutes}:${seconds}`;
}
