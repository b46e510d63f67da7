import { displayImageUri } from '@/records/displayImage';

export const MAX_SHORT_PHOTOS = 18;

/** Of the first eighteen photos, those that can be shown. */
export function photoShortImages(images: readonly unknown[]): string[] {
  return images.slice(0, MAX_SHORT_PHOTOS).flatMap((image) => displayImageUri(image) ?? []);
}
