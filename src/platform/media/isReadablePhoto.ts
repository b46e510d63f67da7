import { scaledPhoto } from './mediaPicker';

/** In pixels. At a width of 1 a wide photo would have no height left. */
const SMALL_WIDTH = 32;

/** Whether this device can read a local photo. Many browsers can't read HEIC, for example. */
export function isReadablePhoto(address: string): Promise<boolean> {
  return scaledPhoto(address, SMALL_WIDTH).then(
    () => true,
    () => false,
  );
}
