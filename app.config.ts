import type { ExpoConfig } from 'expo/config';

const BRAND_BLACK = '#000000';

const config: ExpoConfig = {
  name: 'Korvex',
  slug: 'korvex',
  version: '1.0.0',
  scheme: 'ruzaruzar',
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  icon: './assets/icon.png',
  ios: { supportsTablet: true, bundleIdentifier: 'app.korvex' },
  android: {
    package: 'app.korvex',
    adaptiveIcon: { foregroundImage: './assets/icon-foreground.png', backgroundColor: BRAND_BLACK },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  // Without it, every module that two screens share is part of the first page.
  experiments: { chunking: { mode: 'granular' } },
  extra: { pushProjectId: process.env.EXPO_PUBLIC_PUSH_PROJECT ?? '' },
  plugins: [
    ['expo-router', { root: 'src/routes', asyncRoutes: { web: 'production', default: false } }],
    ['expo-splash-screen', { backgroundColor: BRAND_BLACK, image: './assets/splash.png', imageWidth: 180 }],
    'expo-font',
    'expo-notifications',
  ],
};

export default config;
