import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** "default" leaves every direction that the system allows. */
export type OrientationRule = 'default' | 'portrait' | 'landscape';

const locks: Record<OrientationRule, OrientationLock> = {
  default: OrientationLock.DEFAULT,
  portrait: OrientationLock.PORTRAIT_UP,
  landscape: OrientationLock.LANDSCAPE,
};

export function lockOrientation(rule: OrientationRule): Promise<void> {
  return lockAsync(locks[rule]);
}
