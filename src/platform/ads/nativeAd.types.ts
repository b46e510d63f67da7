import type { ComponentType, ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type AdAssetKind = 'icon' | 'headline' | 'advertiser' | 'body' | 'callToAction';

/** A loaded ad, with the views through which its network counts impressions and presses. Any text may be empty. */
export interface NativeAd {
  headline: string;
  body: string;
  advertiser: string;
  callToAction: string;
  iconUrl: string;
  /** Holds everything that is shown of the ad. */
  Container: ComponentType<{ children: ReactNode }>;
  Media: ComponentType<{ style: StyleProp<ViewStyle> }>;
  /** Tells the network what its child shows. The child must pass its `ref` on to a native view. */
  Asset: ComponentType<{ kind: AdAssetKind; children: ReactElement }>;
  destroy: () => void;
}
