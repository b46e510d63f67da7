import type * as Native from './appSettings';

export const openAppSettings: typeof Native.openAppSettings = async () => false;
