import { useMemo } from 'react';
import { fieldsOf, firstPresent } from '@/records/fields';
import { shownName } from '@/records/names';
import type { VideoRecord } from '@/records/video';
import { usePersonIfKnown } from '@/services/people/people';
import { type Person, personOf } from '@/services/people/userRecord';
import { contentOwnerId } from '@/services/safety/safetyFilter';

/** The author's name as older videos carry it. */
export function creatorNameOf({ user: copy, ...video }: VideoRecord): string {
  const { display_name, displayName, username, authorName, creatorName } = video;
  const user = fieldsOf(copy);
  const copied = [user.display_name, user.displayName, user.username];
  return shownName(firstPresent(...copied, display_name, displayName, username, authorName, creatorName));
}

/** The author of a video. Until their record is read, the copy that the video carries; null if it has none. */
export function useVideoAuthor(video: VideoRecord | null): Person | null {
  const person = usePersonIfKnown(video ? contentOwnerId(video) : '');
  return useMemo(() => {
    if (!video) return null;
    const copy = personOf(fieldsOf(video.user ?? video.author ?? video.creator ?? video.userData ?? video.authorData));
    return person ?? (copy.name || person === null ? copy : null);
  }, [video, person]);
}
