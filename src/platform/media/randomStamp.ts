/** For the name of a new file: the time in milliseconds, then seven random digits and letters. */
export function randomStamp(separator: string): string {
  return `${Date.now()}${separator}${Math.random().toString(36).slice(2, 9).padEnd(7, '0')}`;
}
