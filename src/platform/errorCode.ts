/** The code of an error, else its message. Safe to log, and what screens compare failures by. */
export function errorCode(error: unknown): string {
  if (typeof error === 'object' && error !== null && 'code' in error && error.code !== undefined)
    return String(error.code);
  return error instanceof Error ? error.message : String(error ?? '');
}

/** Writes the log line of a failure: `logFailure('SAVE VIDEO', error)` logs "SAVE VIDEO ERROR: permission-denied". */
export function logFailure(tag: string, error: unknown): void {
  console.warn(`${tag} ERROR:`, errorCode(error));
}
