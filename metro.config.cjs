// Every build loads this file first. Xcode and Gradle do so with the machine's own Node, so it has to run on Node 20, and
// what all bundles have in common is set here instead of in `scripts/`.
process.env.EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH ??= '1';
process.env.EXPO_UNSTABLE_TREE_SHAKING ??= '1';

const { createHash } = require('node:crypto');
const { readFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The browser build has the app's settings compiled into a package, and Metro's cache doesn't notice when they change.
config.cacheVersion = createHash('sha1')
  .update(readFileSync(path.join(__dirname, 'app.config.ts')))
  .digest('hex');

// The app never imports what lies here; watching it would rebuild the app for nothing.
const here = (__dirname + path.sep).replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
const foreign = new RegExp(`^${here}(artwork|backend|e2e|phones|dist|\\.data|test-results)[\\\\/]`);
config.resolver.blockList = [...[config.resolver.blockList ?? []].flat(), foreign];

// Our own files in place of some inside packages. Each says why.
const REPLACEMENTS = {
  './views/SuspenseFallback': 'src/start/PageLoading',
  './helpers/EngagedIndicesTracker': 'src/shell/lists/renderedRows',
};
const BROWSER_REPLACEMENTS = {
  './utils/measureLayout': 'src/shell/lists/measureRows',
  '../../modules/useHover': 'src/platform/input/useNoHover',
  '../../global-state/browserHistoryAdapter': 'src/platform/input/historyStep',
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
