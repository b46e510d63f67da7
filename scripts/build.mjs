import { installPackages, run } from './setup.mjs';

await installPackages();
run('node', ['scripts/buildWeb.ts']);
run('expo', ['export', '--platform', 'android', '--platform', 'ios', '--output-dir', 'dist/phones']);
