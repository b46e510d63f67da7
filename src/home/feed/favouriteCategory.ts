import { useEffect, useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import { isFields } from '@/records/fields';
import { readRecord } from '@/services/data/readRecord';
import { auth } from '@/shell/backend/firebase';

/** The category that somebody watched most. Of equal ones the first stands. */
export function favouriteCategory(interests: unknown): string | null {
  let favourite: string | null = null;
  let most = 0;
  for (const [category, views] of Object.entries(isFields(interests) ? interests : {})) {
    if (Number(views) > most) {
      favourite = category;
      most = Number(views);
    }
  }
  return favourite;
}

/** Read once: a ranking that changes while one watches would be a restless one. */
export function useFavoriteCategory(): string | null {
  const [favourite, setFavourite] = useState<string | null>(null);
  useEffect(() => {
    readRecord('users', auth.currentUser?.uid).then(
      (user) => setFavourite(favouriteCategory(user?.interests)),
      (error: unknown) => console.warn('Interests error:', errorCode(error)),
    );
  }, []);
  return favourite;
}
