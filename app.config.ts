import type { ExpoConfig } from 'expo/config';

const BRAND_BLACK = '#000000';

const config: ExpoConfig = {
  name: 'Korvex',
  slug: 'korvex',
  version: '1.0.0',
  scheme: 'ruzaruzar',
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  ios: { supportsTablet: true, bundleIdentifier: 'app.korvex' },
  android: { package: 'app.korvex' },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    ['expo-router', { root: 'src/routes', asyncRoutes: { web: 'production', default: false } }],
    ['expo-splash-screen', { backgroundColor: BRAND_BLACK }],
    'expo-font',
  ],
};

export default config;
