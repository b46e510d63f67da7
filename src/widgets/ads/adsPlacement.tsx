import { createContext, type ReactNode, useContext } from 'react';
import { useOptionalExternalVideo } from '@/playback/ExternalVideoProvider';
import { canShowOwnAds } from '@/services/content/contentKinds';

const PlacementContext = createContext(true);

/** Decides whether ads may show inside it. It can't allow what an enclosing provider forbids. */
export function AdsPlacementProvider({ allowAds, children }: { allowAds: boolean; children: ReactNode }) {
  const isAllowedOutside = useContext(PlacementContext);
  return <PlacementContext value={isAllowedOutside && allowAds}>{children}</PlacementContext>;
}

/** Whether an ad may show here and now. No ad does while a YouTube video is open. */
export function useOwnAdsAllowed(requested = true): boolean {
  return canShowOwnAds(requested, useContext(PlacementContext), useOptionalExternalVideo());
}
