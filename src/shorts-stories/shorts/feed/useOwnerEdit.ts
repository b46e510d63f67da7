import { useRouter } from 'expo-router';
import { useRef } from 'react';
import { COLLECTIONS } from '@/records/collections';
import type { VideoRecord } from '@/records/video';
import { readRecord } from '@/services/data/readRecord';
import { useRefreshOnReturn } from '@/services/data/useRefreshOnReturn';

/** Opens the edit page of an own short, and hands over its fresh record when the user comes back. */
export function useOwnerEdit(onEdited: (record: VideoRecord) => void): (id: string) => void {
  const router = useRouter();
  const editedId = useRef('');

  useRefreshOnReturn(async () => {
    const id = editedId.current;
    editedId.current = '';
    const record = await readRecord(COLLECTIONS.videos, id);
    if (record) onEdited(record);
  });

  return (id) => {
    editedId.current = id;
    router.push({ pathname: '/edit-video', params: { id } });
  };
}
