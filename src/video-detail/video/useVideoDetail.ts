import { useCallback, useEffect, useRef, useState } from 'react';
import { isFields } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import { readPerson } from '@/services/people/people';
import { type Person, personOf } from '@/services/people/userRecord';
import { onUserChange } from '@/services/session';
import { RecentCache } from '@/state/RecentCache';
import { authorUid, requestVideo } from './requestVideo';

interface Shown {
  video: StoredRecord | null;
  /** Null until somebody can tell. */
  author: Person | null;
}

/** "unavailable": nothing to see here. "network": nobody could tell. */
export type ReadError = 'unavailable' | 'network';

interface Reading extends Shown {
  id: string;
  loading: boolean;
  error: ReadError | null;
}

type Change<T> = T | ((current: T) => T);

const NOTHING: Shown = { video: null, author: null };
const cache = new RecentCache<Shown>(60);
// What one person was shown is none of the next one's business.
onUserChange(() => cache.clear());

function startOf(id: string): Reading {
  const known = cache.get(id);
  return { id, ...(known ?? NOTHING), loading: id !== '' && !known, error: null };
}

/** The video of a page with its author. One seen in the last ten minutes shows at once, while it is read anew. */
export function useVideoDetail(videoId: string) {
  const id = videoId.trim();
  const [reading, setReading] = useState(() => startOf(id));
  const [isFollowing, setIsFollowing] = useState(false);
  const latest = useRef({ id, turn: 0 });
  if (reading.id !== id) setReading(startOf(id));

  const change = useCallback((forId: string, next: (current: Reading) => Reading) => {
    if (latest.current.id !== forId) return;
    setReading((current) => {
      if (current.id !== forId) return current;
      const changed = next(current);
      if (changed.video) cache.set(forId, { video: changed.video, author: changed.author });
      return changed;
    });
  }, []);

  const read = useCallback(async () => {
    const { id: wanted } = latest.current;
    latest.current.turn += 1;
    const { turn } = latest.current;
    const isCurrent = () => latest.current.id === wanted && latest.current.turn === turn;
    if (!wanted) return;
    change(wanted, (current) => ({ ...current, error: null, loading: !current.video }));
    try {
      const video = await requestVideo(wanted);
      if (!isCurrent()) return;
      if (!video) {
        cache.delete(wanted);
        change(wanted, (current) => ({ ...current, ...NOTHING, loading: false, error: 'unavailable' }));
        return;
      }
      change(wanted, ({ author }) => ({
        ...{ id: wanted, video, loading: false, error: null },
        author: withInlineAuthor(video, author),
      }));
      const author = await readPerson(authorUid(video));
      if (isCurrent()) change(wanted, (current) => ({ ...current, author: author ?? current.author ?? personOf({}) }));
    } catch {
      if (isCurrent()) change(wanted, (current) => ({ ...current, loading: false, error: 'network' }));
    }
  }, [change]);

  useEffect(() => {
    latest.current = { id, turn: latest.current.turn };
    setIsFollowing(false);
    void read();
    return () => {
      latest.current = { id: '', turn: latest.current.turn + 1 };
    };
  }, [id, read]);

  const setVideo = useCallback(
    (next: Change<StoredRecord | null>) => {
      change(latest.current.id, (current) => ({
        ...current,
        video: typeof next === 'function' ? next(current.video) : next,
      }));
    },
    [change],
  );
  const setAuthorFollowers = useCallback(
    (next: Change<number>) => {
      change(latest.current.id, (current) => {
        if (!current.author) return current;
        const wanted = typeof next === 'function' ? next(current.author.followers) : next;
        return { ...current, author: { ...current.author, followers: Math.max(0, wanted || 0) } };
      });
    },
    [change],
  );

  return {
    video: reading.video,
    setVideo,
    loading: reading.loading,
    author: reading.author,
    setAuthorFollowers,
    isFollowing,
    setIsFollowing,
    readError: reading.error,
    reloadVideo: read,
  };
}

/** Videos carry a copy of their author, which shows until the author's own record has been read. */
function withInlineAuthor(video: StoredRecord, current: Person | null): Person | null {
  if (current?.name) return current;
  const inline = [video.user, video.author, video.creator, video.userData, video.authorData].find(
    (value) => value !== undefined && value !== null,
  );
  if (!isFields(inline)) return current;
  const copy = personOf(inline);
  return copy.name ? { ...copy, picture: copy.picture || (current?.picture ?? '') } : current;
}

export type VideoDetail = ReturnType<typeof useVideoDetail>;
