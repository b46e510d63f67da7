import { lockAsync, lockPlatformAsync, OrientationLock } from 'expo-screen-orientation';
import { Platform } from 'react-native';

/** "default" leaves every direction that the system allows. */
export type OrientationRule = 'default' | 'portrait' | 'landscape';

const locks: Record<OrientationRule, OrientationLock> = {
  default: OrientationLock.DEFAULT,
  portrait: OrientationLock.PORTRAIT_UP,
  landscape: OrientationLock.LANDSCAPE,
};

/** Values of Android's `ActivityInfo`. */
const SCREEN_ORIENTATION_SENSOR = 4;
const SCREEN_ORIENTATION_LOCKED = 14;

/** A television doesn't turn. */
export async function lockOrientation(rule: OrientationRule): Promise<void> {
  if (!Platform.isTV) await lockAsync(locks[rule]);
}

/**
 * For the page of the camera. Android films upright only on a page that turns with the phone, so it does that here whatever
 * its user has set, or stays as it is. An iPhone's camera knows by itself how the phone is held.
 */
export async function turnWithPhone(turns: boolean): Promise<void> {
  if (Platform.OS !== 'android') return;
  const rule = turns ? SCREEN_ORIENTATION_SENSOR : SCREEN_ORIENTATION_LOCKED;
  await lockPlatformAsync({ screenOrientationConstantAndroid: rule });
}
