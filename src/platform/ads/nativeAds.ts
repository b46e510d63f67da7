import { localBackendOrigin, NATIVE_AD_UNIT } from '../buildSettings';
import { hasAdsSdk } from './adsSdk';
import { requestGoogleAd } from './googleAd';
import type { NativeAd } from './nativeAd.types';
import { SAMPLE_AD } from './sampleAd';

const usesGoogle = () => NATIVE_AD_UNIT !== '' && hasAdsSdk();

/** False in a build where every request would fail. */
export function hasNativeAds(): boolean {
  return usesGoogle() || localBackendOrigin() !== null;
}

/** Loads one ad. The caller destroys it. */
export async function requestNativeAd(): Promise<NativeAd> {
  if (usesGoogle()) return requestGoogleAd(NATIVE_AD_UNIT);
  if (localBackendOrigin() === null) throw new Error('ads-unavailable');
  return SAMPLE_AD;
}
