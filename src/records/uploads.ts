export const IMAGE_UPLOAD_TYPES: readonly string[] = ['image/jpeg', 'image/png', 'image/gif', 'image/webp'];
export const VIDEO_UPLOAD_TYPES: readonly string[] = ['video/mp4', 'video/quicktime', 'video/webm'];

export const MAX_IMAGE_BYTES = 10_485_760;
export const MAX_VIDEO_BYTES = 268_435_456;

export function maxUploadBytes(contentType: string): number {
  return contentType.startsWith('video/') ? MAX_VIDEO_BYTES : MAX_IMAGE_BYTES;
}

/** Whether an upload of this type and size is accepted at all. */
export function isAcceptedUpload(contentType: string, size: number): boolean {
  const known = IMAGE_UPLOAD_TYPES.includes(contentType) || VIDEO_UPLOAD_TYPES.includes(contentType);
  return known && Number.isInteger(size) && size >= 1 && size <= maxUploadBytes(contentType);
}
