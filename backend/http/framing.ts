import type { ServerResponse } from 'node:http';

/** Forbids browsers to show the answer in a frame, where another site could trick the user into clicking on it. */
export function refuseFraming(response: ServerResponse): void {
  response.setHeader('X-Frame-Options', 'DENY');
  response.appendHeader('Content-Security-Policy', "frame-ancestors 'none'");
}
