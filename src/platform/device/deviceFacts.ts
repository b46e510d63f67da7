import { DeviceType, deviceType, isDevice } from 'expo-device';

export const isIosApp: boolean = process.env.EXPO_OS === 'ios';

/** Neither phone nor tablet (desktop, television, not recognised) is "unknown". */
export type DeviceKind = 'phone' | 'tablet' | 'unknown';

export function deviceKind(): DeviceKind {
  if (deviceType === DeviceType.PHONE) return 'phone';
  return deviceType === DeviceType.TABLET ? 'tablet' : 'unknown';
}

/** False in a simulator or emulator. */
export function isPhysicalDevice(): boolean {
  return isDevice;
}
