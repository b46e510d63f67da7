/*
 * Uploads a picked avatar or banner and returns the address obtained after its review. The two
 * errors thrown here carry codes for which `saveFailure` has texts.
 */
import { ref } from 'firebase/storage';
import { type LocalMedia, openLocalMedia } from '@/platform/media/localMedia';
import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import { getModeratedUploadURI, uploadModeratedBytes } from '@/services/media/uploads';
import { forgetPerson } from '@/services/people/people';
import { auth } from '@/shell/backend/firebase';
import { storage } from '@/shell/backend/storage';

/** Uploads a picked picture and waits for its review. A stored picture's address comes back as it is. */
export async function uploadProfilePicture(address: string, name: 'avatar' | 'banner'): Promise<string> {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error('USER_NOT_AUTHENTICATED');
  if (isSecureMediaAddress(address)) return address;
  const media = await open(address);
  // Without a type the address decides: 'a.PNG?x=1' gives 'image/png', while 'a.png.tmp' and other
  // endings give 'image/jpeg'.
  const contentType = media.type || (/\.png(?=[?#]|$)/i.test(address) ? 'image/png' : 'image/jpeg');
  // One fixed path for each person and kind, so a new avatar goes where the last one was. The
  // ending stays '.jpg' even for a PNG.
  const destination = ref(storage, `profiles/${uid}/${name}.jpg`);
  await uploadModeratedBytes(destination, media, { contentType });
  const approved = await getModeratedUploadURI(destination);
  forgetPerson(uid);
  return approved;
}

async function open(address: string): Promise<LocalMedia> {
  try {
    return await openLocalMedia(address);
  } catch {
    // Replaces whatever the device threw with the one code that has a text.
    throw new Error('IMAGE_FETCH_FAILED');
  }
}
