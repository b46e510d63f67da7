// biome-ignore-all lint/correctness/noComponentHookFactories: the views are made once for each ad, never in a render.
import { loadAdsSdk } from './adsSdk';
import type { NativeAd } from './nativeAd.types';

/** The library gives the media the creative's own ratio, which would override the card's size. */
const NO_RATIO = { aspectRatio: undefined };

export async function requestGoogleAd(unit: string): Promise<NativeAd> {
  const sdk = await loadAdsSdk();
  const { NativeAdView, NativeMediaView, NativeAsset, NativeAssetType } = sdk;
  const ad = await sdk.NativeAd.createForAdRequest(unit, { aspectRatio: sdk.NativeMediaAspectRatio.LANDSCAPE });
  const assetTypes = {
    icon: NativeAssetType.ICON,
    headline: NativeAssetType.HEADLINE,
    advertiser: NativeAssetType.ADVERTISER,
    body: NativeAssetType.BODY,
    callToAction: NativeAssetType.CALL_TO_ACTION,
  };
  return {
    headline: ad.headline ?? '',
    body: ad.body ?? '',
    advertiser: ad.advertiser ?? '',
    callToAction: ad.callToAction ?? '',
    iconUrl: ad.icon?.url ?? '',
    Container: ({ children }) => <NativeAdView nativeAd={ad}>{children}</NativeAdView>,
    Media: ({ style }) => <NativeMediaView resizeMode="cover" style={[NO_RATIO, style]} />,
    Asset: ({ kind, children }) => <NativeAsset assetType={assetTypes[kind]}>{children}</NativeAsset>,
    destroy: () => ad.destroy(),
  };
}
