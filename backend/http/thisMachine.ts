import type { IncomingMessage } from 'node:http';
import { isIP } from 'node:net';

export function isLoopbackName(hostname: string): boolean {
  return hostname === 'localhost' || hostname === '[::1]' || /^127\.\d+\.\d+\.\d+$/.test(hostname);
}

/** Whether the request comes from the machine that this backend runs on. */
export function isFromThisMachine({ socket, headers }: IncomingMessage): boolean {
  // Behind a proxy every request looks local.
  if (headers['x-forwarded-for'] !== undefined || headers.forwarded !== undefined) return false;
  // A connection from this machine to itself has the same address at both ends, whichever of its addresses was called.
  if (!socket.remoteAddress || socket.remoteAddress !== socket.localAddress) return false;
  // Against DNS rebinding: another site can point its own name at this machine, but that name is then the Host header.
  const hostname = URL.parse(`http://${headers.host}`)?.hostname ?? '';
  return isLoopbackName(hostname) || isIP(hostname.replace(/^\[|\]$/g, '')) !== 0;
}

/** Whether a page from another machine sent the request. Browsers send those and only hide the answer. */
export function isFromForeignPage({ headers: { origin } }: IncomingMessage): boolean {
  return origin !== undefined && !isLoopbackName(URL.parse(origin)?.hostname ?? '');
}

/** Whether a page that this backend did not serve sent the request, be it from another port of this machine. */
export function isFromOtherOrigin({ headers: { origin, host } }: IncomingMessage): boolean {
  return origin !== undefined && URL.parse(origin)?.host !== host;
}

/** Whether the request calls this machine "127.0.0.1" where the origin says "localhost", or the like. */
export function isOtherLoopbackName({ headers }: IncomingMessage, origin: string): boolean {
  const called = URL.parse(`http://${headers.host}`);
  const own = new URL(origin);
  if (!called || called.port !== own.port || called.hostname === own.hostname) return false;
  return isLoopbackName(called.hostname) && isLoopbackName(own.hostname);
}
