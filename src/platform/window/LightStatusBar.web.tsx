import type * as Native from './LightStatusBar';

export const LightStatusBar: typeof Native.LightStatusBar = () => null;
export const usePageStatusBar: typeof Native.usePageStatusBar = () => ({});
