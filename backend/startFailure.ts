const SQLITE_BUSY = 5;
const SQLITE_FULL = 13;

/** What keeps the backend from starting and what helps, as far as whoever starts it can do something about it. */
export function reasonOfFailure(error: unknown, { port, data }: { port: number; data: string }): string | undefined {
  if (!(error instanceof Error) || !('code' in error)) return undefined;
  if (error.code === 'EADDRINUSE') {
    return `Port ${port} is taken, perhaps by Korvex itself. Choose another one: KORVEX_PORT=${port + 100} npm start`;
  }
  const errcode = 'errcode' in error && error.errcode;
  if (error.code === 'ENOSPC' || errcode === SQLITE_FULL) {
    return `The disk is full, so Korvex can't open its data in ${data}. Make room, then start it again.`;
  }
  if (error.code !== 'ERR_SQLITE_ERROR') return undefined;
  if (errcode === SQLITE_BUSY) {
    return `Korvex is running already, with the data in ${data}. End it first, or name another file in KORVEX_DATA.`;
  }
  return `The data can't be read: ${error.message}. To start afresh, move ${data}* away.`;
}
