import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium.mjs';

const executablePath = findChromium();

export default defineConfig({
  testDir: 'e2e',
  // Whatever way a journey is started, it walks through the app as its sources are now.
  globalSetup: './e2e/support/buildApp.ts',
  fullyParallel: true,
  workers: Math.min(availableParallelism(), 6),
  // A journey takes seconds, but on a busy machine some have needed more than a minute.
  timeout: 120_000,
  // A second try shows as "flaky": to be looked into, but no reason to hold a change back.
  retries: 1,
  expect: { timeout: 10_000 },
  reporter: [['list']],
  outputDir: 'test-results',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'es-MX',
    contextOptions: { reducedMotion: 'reduce' },
    screenshot: 'only-on-failure',
    trace: 'on-first-retry',
    launchOptions: {
      ...(executablePath ? { executablePath } : {}),
      args: [
        '--autoplay-policy=no-user-gesture-required',
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
      ],
    },
  },
});
