import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useLoad } from '@/services/data/useLoad';
import { getAppleMusicQueue, getAppleMusicTrack, type MusicItem } from '@/services/external/musicCatalogue';
import { loadedValue } from '@/state/load';

const QUEUE_LENGTH = 20;

/** The song of the page and those that follow it. A picked song shows at once, while it is read again. */
export function useSong(id: string) {
  const router = useRouter();
  const { load } = useLoad(['song', id], () => getAppleMusicTrack(id));
  const [picked, setPicked] = useState<MusicItem | null>(null);
  if (picked?.id === id && load.state !== 'loading') setPicked(null);
  const track = picked ?? loadedValue(load) ?? null;

  const readQueue = () => getAppleMusicQueue({ currentTrack: track, limit: QUEUE_LENGTH });
  const queue = useLoad(['song queue', track?.id], readQueue, { enabled: track !== null }).load;
  // Songs already played go last, or two songs of one artist would lead to each other for ever.
  const [played, setPlayed] = useState<readonly string[]>([]);
  const turnOf = (song: MusicItem) => played.lastIndexOf(song.id);
  return {
    track,
    loading: load.state === 'loading',
    isChanging: picked !== null,
    queue: [...(loadedValue(queue) ?? [])].sort((a, b) => turnOf(a) - turnOf(b)),
    queueLoading: queue.state === 'loading',
    pick(next: MusicItem) {
      if (picked) return;
      setPicked(next);
      setPlayed([...played, id]);
      router.setParams({ id: next.id });
    },
  };
}
