import { spawn } from 'node:child_process';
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

const start = (command, args, extra) =>
  spawn(command, args, { ...spawnOptions, stdio: 'inherit', env: { ...environment, ...extra } });

const children = [
  start('node', ['--watch-path=backend', '--watch-path=src/records', '--watch-preserve-output', 'backend/main.ts'], {
    KORVEX_ORIGIN: backend,
    KORVEX_PHONES: onPhones ? '1' : '0',
  }),
  start('expo', ['start', ...(onPhones ? [] : ['--web'])], { EXPO_PUBLIC_LOCAL_BACKEND: backend }),
];

for (const child of children) {
  child.on('exit', (code) => {
    for (const other of children) other.kill();
    process.exit(code ?? 0);
  });
}
