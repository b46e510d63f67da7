import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { networkInterfaces } from 'node:os';
import { environment, installPackages, spawnOptions } from './setup.mjs';

installPackages();

/** Phones reach this machine by its address in the local network. */
const address =
  Object.values(networkInterfaces())
    .flat()
    .find((entry) => entry?.family === 'IPv4' && !entry.internal)?.address ?? 'localhost';
const onPhones = process.argv.includes('--phone');
const backend = `http://${onPhones ? address : 'localhost'}:${process.env.KORVEX_PORT ?? 4700}`;

/** The port of the app as its sources are now. */
const appPort = await freePort(8081);

const start = (command, args, extra) =>
  spawn(command, args, { ...spawnOptions, stdio: 'inherit', env: { ...environment, ...extra } });

const children = [
  start('node', ['--watch-path=backend', '--watch-path=src/records', '--watch-preserve-output', 'backend/main.ts'], {
    KORVEX_ORIGIN: backend,
    KORVEX_APP: `http://localhost:${appPort}`,
    KORVEX_PHONES: onPhones ? '1' : '0',
  }),
  start('expo', ['start', '--port', `${appPort}`, ...(onPhones ? [] : ['--web'])], {
    EXPO_PUBLIC_LOCAL_BACKEND: backend,
  }),
];

for (const child of children) {
  child.on('exit', (code) => {
    for (const other of children) other.kill();
    process.exit(code ?? 0);
  });
}

/** This port, or the next one that nobody uses. */
async function freePort(port) {
  const server = createServer();
  const isFree = await new Promise((resolve) => {
    server.once('error', () => resolve(false));
    server.listen(port, () => resolve(true));
  });
  server.close();
  return isFree ? port : freePort(port + 1);
}
