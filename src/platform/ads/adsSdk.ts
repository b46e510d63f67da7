import { TurboModuleRegistry } from 'react-native';

export type AdsSdk = typeof import('react-native-google-mobile-ads');

let starting: Promise<AdsSdk> | undefined;

/** Whether this build can reach Google Mobile Ads. Browsers and Expo's development app can't. */
export function hasAdsSdk(): boolean {
  return TurboModuleRegistry.get('RNGoogleMobileAdsModule') != null;
}

/** Loads Google Mobile Ads and initialises it once. After a failure the next call tries again. */
export function loadAdsSdk(): Promise<AdsSdk> {
  // Importing the library without its native module throws, and can't be retried.
  if (!hasAdsSdk()) return Promise.reject(new Error('ads-unavailable'));
  starting ??= start().catch((error: unknown) => {
    starting = undefined;
    throw error;
  });
  return starting;
}

async function start(): Promise<AdsSdk> {
  const sdk = await import('react-native-google-mobile-ads');
  await sdk.MobileAds().initialize();
  return sdk;
}
