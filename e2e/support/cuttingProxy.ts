import { once } from 'node:events';
import { type AddressInfo, connect, createServer, type Socket } from 'node:net';

/** Stands between a browser and the backend. A browser's own "offline" switch doesn't end a running stream. */
export async function startCuttingProxy(backendOrigin: string) {
  const backend = new URL(backendOrigin);
  const sockets = new Set<Socket>();
  let state: 'open' | 'deaf' | 'down' = 'open';

  const server = createServer((browser) => {
    if (state === 'down') return browser.destroy();
    const upstream = connect(Number(backend.port), backend.hostname);
    browser.pipe(upstream);
    upstream.on('data', (bytes) => state === 'open' && browser.write(bytes));
    for (const socket of [browser, upstream]) {
      sockets.add(socket);
      socket.on('error', () => undefined);
      socket.on('close', () => sockets.delete(socket));
    }
    browser.on('close', () => upstream.destroy());
    upstream.on('close', () => browser.end());
  });
  await once(server.listen(0, 'localhost'), 'listening');
  const cut = () => {
    state = 'down';
    for (const socket of sockets) socket.destroy();
  };

  return {
    origin: `http://localhost:${(server.address() as AddressInfo).port}`,
    /** Requests still reach the backend, but its answers are lost. */
    loseAnswers() {
      state = 'deaf';
    },
    /** Ends every connection and refuses new ones. */
    cut,
    restore() {
      state = 'open';
    },
    stop() {
      cut();
      server.close();
    },
  };
}
