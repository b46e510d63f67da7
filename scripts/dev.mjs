import { installPackages, run } from './setup.mjs';

await installPackages();
// A watched backend that can't start waits for its files to change. The app would then use another clone's at the same port.
run('node', ['backend/main.ts', '--check']);
run('node', ['scripts/devServers.ts', ...process.argv.slice(2)]);
