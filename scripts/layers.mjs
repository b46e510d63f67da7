// Writes biome-layers.json, by which each folder of src/ imports only those above it here. With --check it only
// compares, and fails if the file is out of date.
import { readFileSync, writeFileSync } from 'node:fs';

const FOLDERS = [
  'records',
  'state',
  'platform',
  'i18n',
  'shell',
  'services',
  'playback',
  'widgets',
  'activity',
  'accounts',
  'home',
  'video-detail',
  'profiles',
  'shorts-stories',
  'creation',
  'community',
  'search',
  'rewards',
  'admin',
  'settings',
  'start',
  'routes',
];
const FURTHER = {
  services: [{ group: ['@/shell/**', '!@/shell/backend', '!@/shell/backend/**'], message: 'Services draw nothing.' }],
};

const overrides = FOLDERS.map((folder, index) => {
  const earlier = FOLDERS.slice(0, index).map((name) => `!@/${name}/**`);
  const inOrder = { group: ['@/**', ...earlier], message: 'Only earlier folders: see docs/architecture.md.' };
  const options = { patterns: [inOrder, ...(FURTHER[folder] ?? [])] };
  return {
    includes: [`src/${folder}/**`, '!**/*.test.*'],
    linter: { rules: { style: { noRestrictedImports: { level: 'error', options } } } },
  };
});

const file = new URL('../biome-layers.json', import.meta.url);
const text = `{"overrides": [\n${overrides.map((override) => JSON.stringify(override)).join(',\n')}\n]}\n`;
if (!process.argv.includes('--check')) {
  writeFileSync(file, text);
} else if (readFileSync(file, 'utf8') !== text) {
  console.error('biome-layers.json is out of date: run "node scripts/layers.mjs".');
  process.exit(1);
}
