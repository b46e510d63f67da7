const { hash } = require('node:crypto');
const { readFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The browser build has the app's settings compiled into a package, and Metro's cache doesn't notice when they change.
config.cacheVersion = hash('sha1', readFileSync(path.join(__dirname, 'app.config.ts')));

// The app never imports what lies here; watching it would rebuild the app for nothing.
const foreign = ['artwork', 'backend', 'e2e', 'phones', 'dist', '.data', 'test-results'].map(
  (folder) => new RegExp(`^${RegExp.escape(path.join(__dirname, folder) + path.sep)}`),
);
config.resolver.blockList = [...[config.resolver.blockList ?? []].flat(), ...foreign];

// Our own files in place of some inside packages. Each says why.
const REPLACEMENTS = {
  './views/SuspenseFallback': 'src/start/PageLoading',
  './helpers/EngagedIndicesTracker': 'src/shell/lists/renderedRows',
};
const BROWSER_REPLACEMENTS = {
  './utils/measureLayout': 'src/shell/lists/measureRows',
  '../../modules/useHover': 'src/platform/input/useNoHover',
};
const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  // Firestore needs this large package only for pipelines, which the app doesn't use.
  if (name === 're2js') return { type: 'empty' };
  const resolve = resolveRequest ?? context.resolveRequest;
  const replacement = REPLACEMENTS[name] ?? (platform === 'web' ? BROWSER_REPLACEMENTS[name] : undefined);
  return resolve(context, replacement ? path.join(__dirname, replacement) : name, platform);
};

module.exports = config;
