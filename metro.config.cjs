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

// While a page's code is on its way, the router would show nothing.
const { resolveRequest } = config.resolver;
const pageLoading = path.join(__dirname, 'src/start/PageLoading');
config.resolver.resolveRequest = (context, name, platform) => {
  const resolve = resolveRequest ?? context.resolveRequest;
  return resolve(context, name === './views/SuspenseFallback' ? pageLoading : name, platform);
};

module.exports = config;
