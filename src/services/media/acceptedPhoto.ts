import { type LocalMedia, openLocalMedia } from '@/platform/media/localMedia';
import { scaledPhoto } from '@/platform/media/mediaPicker';
import { LONGEST_SIDE } from '@/platform/media/pictureSize';
import { isAcceptedUpload } from '@/records/uploads';

/** The photo as it is, or a smaller JPEG of one that uploads don't accept. */
export async function acceptedPhoto(address: string): Promise<LocalMedia> {
  const photo = await openLocalMedia(address);
  return isAcceptedUpload(photo.type, photo.size) ? photo : openLocalMedia(await scaledPhoto(address, LONGEST_SIDE));
}
