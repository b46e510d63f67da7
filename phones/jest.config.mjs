import { join } from 'node:path';
import android from 'jest-expo/android/jest-preset.js';
import ios from 'jest-expo/ios/jest-preset.js';

const here = (file) => join(import.meta.dirname, file);
const SCRIPTS = '\\.[jt]sx?$';
const TIMERS = [
  ...['Timeout', 'Interval', 'Immediate'].flatMap((kind) => [`set${kind}`, `clear${kind}`]),
  ...['requestAnimationFrame', 'cancelAnimationFrame', 'queueMicrotask', 'nextTick', 'Date', 'performance', 'hrtime'],
];

/** The builds that Metro chooses. Jest would take those for Node. */
const FIREBASE_FOR_PHONES = {
  '^@firebase/auth$': '<rootDir>/node_modules/@firebase/auth/dist/rn/index.js',
  '^@firebase/firestore$': '<rootDir>/node_modules/@firebase/firestore/dist/index.rn.js',
  '^@firebase/storage$': '<rootDir>/node_modules/@firebase/storage/dist/index.cjs.js',
};

function project(preset) {
  const { [SCRIPTS]: scripts, ...assets } = preset.transform;
  const [babel, options] = scripts;
  const { displayName, haste, moduleFileExtensions, moduleNameMapper, setupFiles } = preset;
  return {
    displayName,
    haste,
    moduleFileExtensions,
    moduleNameMapper: { ...FIREBASE_FOR_PHONES, ...moduleNameMapper },
    rootDir: here('..'),
    roots: ['<rootDir>/phones'],
    testMatch: ['**/*.test.ts'],
    testEnvironment: here('environment.mjs'),
    setupFiles,
    setupFilesAfterEnv: [here('globals.ts'), here('imitations/nativeModules.ts')],
    // `renderRouter` turns fake timers on, and what the app starts under them would never fire.
    fakeTimers: { doNotFake: TIMERS },
    // Without it the animation library's own imitation is empty.
    resolver: 'react-native-reanimated/jest/resolver.js',
    transform: { ...assets, '\\.m?[jt]sx?$': [babel, { ...options, plugins: [here('importAsRequire.cjs')] }] },
    // Packages for phones ship as source, so nearly all of them need Babel.
    transformIgnorePatterns: ['/node_modules/(@babel|react|react-reconciler)/'],
  };
}

const wanted = process.env.PHONE;

export default {
  projects: Object.entries({ android, ios })
    .filter(([name]) => !wanted || name === wanted)
    .map(([, preset]) => project(preset)),
  // The first start compiles the whole app.
  testTimeout: 300_000,
  // A worker that holds the whole app needs more than the usual half second to exit.
  workerGracefulExitTimeout: 15_000,
};
