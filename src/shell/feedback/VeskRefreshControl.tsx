import type { ComponentRef, Ref } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';

export interface VeskRefreshControlProps extends RefreshControlProps {
  ref?: Ref<ComponentRef<typeof RefreshControl>>;
}

/** The system's pull to refresh with its spinner made invisible: `VeskRefreshSurface` shows the brand's loader. */
export function VeskRefreshControl(props: VeskRefreshControlProps) {
  return (
    <RefreshControl
      {...props}
      tintColor="transparent"
      colors={['transparent']}
      progressBackgroundColor="transparent"
      // Android would still draw the spinner's shadow, so move it above the list.
      progressViewOffset={-200}
      title=""
      titleColor="transparent"
    />
  );
}
