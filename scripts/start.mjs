import { installPackages, run } from './setup.mjs';

installPackages();
run('node', ['scripts/buildWeb.ts']);
run('node', ['backend/main.ts']);
