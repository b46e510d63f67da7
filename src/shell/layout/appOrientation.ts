import { Dimensions } from 'react-native';
import { deviceKind } from '@/platform/device/deviceFacts';
import type { OrientationRule } from '@/platform/device/orientation';

const SMALLEST_TABLET_SIDE = 600;

/** Phones stay upright, tablets turn freely. */
export function getAppOrientationLock(): OrientationRule {
  const { width, height } = Dimensions.get('screen');
  const kind = deviceKind();
  const isTablet = kind === 'tablet' || (kind === 'unknown' && Math.min(width, height) >= SMALLEST_TABLET_SIDE);
  return isTablet ? 'default' : 'portrait';
}
