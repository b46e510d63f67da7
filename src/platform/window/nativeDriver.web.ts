import type * as Native from './nativeDriver';

export const NATIVE_DRIVER: typeof Native.NATIVE_DRIVER = false;
