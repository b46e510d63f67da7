import { installPackages, run } from './setup.mjs';

installPackages();
run('node', ['scripts/devServers.ts', ...process.argv.slice(2)]);
