import { installPackages, run } from './setup.mjs';

await installPackages();
run('node', ['backend/main.ts', '--check']);
run('node', ['scripts/buildWeb.ts']);
run('node', ['backend/main.ts']);
