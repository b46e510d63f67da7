// Replaces the packages whose native half jest-expo doesn't imitate, or not far enough to draw a page.
import { randomUUID } from 'node:crypto';
import { jest } from '@jest/globals';
import { AppState, DeviceEventEmitter, Text, View } from 'react-native';
import * as imitated from './packages.ts';

const packages: Record<string, () => unknown> = {
  // The package's own imitation, and what it lacks. Its sheets show their content, but never begin to open.
  '@gorhom/bottom-sheet': () => ({
    __esModule: true,
    ...jest.requireActual<object>('@gorhom/bottom-sheet/mock'),
    ...jest.requireActual<object>('@gorhom/bottom-sheet/src/hooks/useScrollEventsHandlersDefault'),
    BottomSheetFooter: View,
  }),
  '@react-native-async-storage/async-storage': () =>
    jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
  '@react-native-community/netinfo': () => jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
  'expo-audio': () => imitated.audio,
  'expo-camera': () => imitated.camera,
  'expo-crypto': () => ({ randomUUID }),
  'expo-image-manipulator': () => imitated.imageManipulator,
  'expo-image-picker': () => imitated.imagePicker,
  'expo-media-library': () => imitated.mediaLibrary,
  'expo-notifications': () => imitated.notifications,
  'expo-store-review': () => imitated.storeReview,
  'expo-video': () => imitated.video,
  'lottie-react-native': () => imitated.lottie,
  // As in Expo's development app, which lacks its native module: the app must ask for that before importing it.
  'react-native-google-mobile-ads': () => {
    console.error('react-native-google-mobile-ads was imported without its native module.');
    return {};
  },
  'react-native-safe-area-context': () =>
    jest.requireActual<{ default: object }>('react-native-safe-area-context/jest/mock').default,
  'react-native-webview': () => imitated.webView,
};
for (const [name, imitation] of Object.entries(packages)) jest.doMock(name, imitation);

// Gives lists a size. Without one they draw no rows.
jest.requireActual('@shopify/flash-list/jestSetup');

// The preset's app is neither in front nor behind, and never changes. `turnApp` changes this one.
AppState.currentState = 'active';
jest.mocked(AppState.addEventListener).mockImplementation((...args) => DeviceEventEmitter.addListener(...args));

// A phone's views have this method, the preset's imitations don't.
for (const { prototype } of [View, Text]) {
  prototype.getBoundingClientRect = () => ({ x: 0, y: 0, left: 0, top: 0, right: 0, bottom: 0, width: 0, height: 0 });
}
