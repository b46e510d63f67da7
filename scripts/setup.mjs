// Runs on whatever Node the machine has, before anything is installed: plain JavaScript, no packages.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
const bin = join(root, 'node_modules', '.bin');

/** Windows spells it "Path". */
const PATH_NAME = Object.keys(process.env).find((name) => name.toUpperCase() === 'PATH') ?? 'PATH';

/** The project's own Node comes first, and no tool calls home. */
export const environment = {
  ...process.env,
  [PATH_NAME]: `${bin}${delimiter}${process.env.PATH}`,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
};

/** Windows starts `npm`, `expo` and the other tools through batch files, which only a shell can run. */
export const spawnOptions = { cwd: root, env: environment, shell: process.platform === 'win32' };

/** Runs a command in the project's folder and ends this process where it fails. */
export function run(command, args, extra = {}) {
  const { status, error } = spawnSync(command, args, {
    ...spawnOptions,
    stdio: 'inherit',
    env: { ...environment, ...extra },
  });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}

/** Installs the packages unless exactly those of the lock file are there. */
export function installPackages() {
  if (isInstalled()) return;
  console.log('Installing packages…');
  run('npm', ['ci', '--loglevel=error', '--no-fund', '--no-audit']);
}

function isInstalled() {
  const installed = join(root, 'node_modules', '.package-lock.json');
  if (!existsSync(installed)) return false;
  const has = JSON.parse(readFileSync(installed, 'utf8')).packages;
  const wants = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8')).packages;
  return Object.entries(wants).every(
    // Packages for other systems are optional and stay away.
    ([path, wanted]) => path === '' || wanted.optional || wanted.peer || has[path]?.version === wanted.version,
  );
}
