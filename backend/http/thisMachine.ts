import type { IncomingMessage } from 'node:http';
import { isIP } from 'node:net';

export function isLoopbackName(hostname: string): boolean {
  return hostname === 'localhost' || hostname === '[::1]' || /^127\.\d+\.\d+\.\d+$/.test(hostname);
}

/** Whether the caller sits at the machine that this backend runs on. */
export function isFromThisMachine({ socket, headers }: IncomingMessage): boolean {
  // Behind a proxy everybody seems to.
  if (headers['x-forwarded-for'] !== undefined || headers.forwarded !== undefined) return false;
  // A connection from this machine to itself has the same address at both ends, whichever of its addresses was called.
  if (!socket.remoteAddress || socket.remoteAddress !== socket.localAddress) return false;
  // A foreign site can point a name of its own at this machine, but it can't make the browser call it by address.
  const hostname = URL.parse(`http://${headers.host}`)?.hostname ?? '';
  return isLoopbackName(hostname) || isIP(hostname.replace(/^\[|\]$/g, '')) !== 0;
}

/** Whether a page of another site sends this: browsers let it, and only keep the answer from it. */
export function isFromForeignPage({ headers: { origin } }: IncomingMessage): boolean {
  return origin !== undefined && !isLoopbackName(URL.parse(origin)?.hostname ?? '');
}
