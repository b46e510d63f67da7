import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { Platform } from 'react-native';

/** "default" leaves every direction that the system allows. */
export type OrientationRule = 'default' | 'portrait' | 'landscape';

const locks: Record<OrientationRule, OrientationLock> = {
  default: OrientationLock.DEFAULT,
  portrait: OrientationLock.PORTRAIT_UP,
  landscape: OrientationLock.LANDSCAPE,
};

/** A television doesn't turn. */
export async function lockOrientation(rule: OrientationRule): Promise<void> {
  if (!Platform.isTV) await lockAsync(locks[rule]);
}
