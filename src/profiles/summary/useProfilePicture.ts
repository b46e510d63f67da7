import { ref } from 'firebase/storage';
import { useLoad } from '@/services/data/useLoad';
import { getModeratedUploadURI } from '@/services/media/uploads';
import { storage } from '@/shell/backend/storage';
import { loadedValue } from '@/state/load';

/** The address under which a stored avatar or banner loads. None while a storage address is looked up, or if that fails. */
export function useProfilePicture(stored: string): string | undefined {
  const { load } = useLoad(['profile picture', stored], async () => getModeratedUploadURI(ref(storage, stored)), {
    enabled: stored.startsWith('gs://'),
  });
  return /^https?:\/\//.test(stored) ? stored : loadedValue(load);
}
