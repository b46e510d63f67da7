import { COLLECTIONS } from '@/records/collections';
import { fieldsOf, numberOf } from '@/records/fields';
import { readRecord } from '@/services/data/readRecord';
import { useLoad } from '@/services/data/useLoad';
import { useUid } from '@/services/session';
import { loadedValue } from '@/state/load';

/** The category with the most views. The first one wins a tie. */
export function favouriteCategory(interests: unknown): string | null {
  let favourite: string | null = null;
  let most = 0;
  for (const [category, views] of Object.entries(fieldsOf(interests))) {
    if (numberOf(views) > most) {
      favourite = category;
      most = numberOf(views);
    }
  }
  return favourite;
}

/** The user's favourite category. Read once, so that the ranking doesn't shift with every view. */
export function useFavoriteCategory(): string | null {
  const uid = useUid();
  const { load } = useLoad(['interests'], () => readRecord(COLLECTIONS.users, uid));
  return favouriteCategory(loadedValue(load)?.interests);
}
