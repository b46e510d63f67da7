const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The app never imports what lies here; watching it would rebuild the app for nothing.
const foreign = ['backend', 'e2e', 'dist', '.data', 'test-results'].map(
  (folder) => new RegExp(`^${RegExp.escape(path.join(__dirname, folder) + path.sep)}`),
);
config.resolver.blockList = [...[config.resolver.blockList ?? []].flat(), ...foreign];

module.exports = config;
