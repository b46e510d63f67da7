import { useIsFocused } from 'expo-router';
import { documentId, type QueryDocumentSnapshot, query } from 'firebase/firestore';
import { useEffect, useMemo, useReducer, useState } from 'react';
import { onLateReturn } from '@/platform/device/lateReturn';
import { COLLECTIONS } from '@/records/collections';
import type { UserFields } from '@/records/user';
import { readRecordPage } from '@/services/data/readRecord';
import { orderBy, recordsIn } from '@/services/data/records';
import { useLoad } from '@/services/data/useLoad';
import { ENTRY_RULES, followListIds } from '@/services/people/followList';
import { useMe } from '@/services/people/me';
import { isListedPerson } from '@/services/people/userRecord';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useUid } from '@/services/session';
import { loadedValue } from '@/state/load';
import type { Story } from '../story';
import { useStories } from '../useStories';
import { storyRings } from './storyRings';

const MOST_SUGGESTIONS = 12;
const PAGE_SIZE = 30;
const MOST_PAGES = 5;
const KEEP_MS = 600_000;

export function useStoryRings(suggests: boolean) {
  const uid = useUid() ?? '';
  const me = useMe();
  // The stories of a strip that was left open overnight have expired.
  const [visit, startOver] = useReducer((count: number) => count + 1, 0);
  useEffect(() => onLateReturn(startOver), []);
  const stories = useStories({ paused: !useIsFocused(), visit });
  const { ready, blockedUsers } = useSafetyPreferences();
  const stored = loadedValue(me)?.following;
  const following = useMemo(() => followListIds(stored, ENTRY_RULES.stories).filter((id) => id !== uid), [stored, uid]);

  const excluded = [uid, ...following, ...blockedUsers];
  const { load: suggestions } = useLoad(['suggestedCreators', excluded], () => readSuggestions(new Set(excluded)), {
    enabled: suggests && ready && me.state !== 'loading',
    keepMs: KEEP_MS,
    log: 'SUGGESTED CREATORS',
  });
  // Every follow and block loads them anew. The rings stay meanwhile.
  const [found, setFound] = useState<readonly string[]>([]);
  if (suggestions.state === 'ready' && suggestions.value !== found) setFound(suggestions.value);

  // A listener that ends with an error leaves them as they were.
  const [known, setKnown] = useState<readonly Story[]>([]);
  if (stories.state === 'ready' && stories.items !== known) setKnown(stories.items);

  const rings = useMemo(() => {
    const suggested = found.filter((id) => !blockedUsers.includes(id));
    return storyRings(known, { uid, following, suggested });
  }, [known, uid, following, found, blockedUsers]);

  return {
    rings,
    isLoading: [me, stories, suggestions].some(({ state }) => state === 'loading'),
    followsNobody: me.state !== 'loading' && following.length === 0,
  };
}

/** The first users by id who aren't excluded. */
async function readSuggestions(excluded: ReadonlySet<string>): Promise<string[]> {
  const users = query(recordsIn(COLLECTIONS.users), orderBy(documentId()));
  const found: string[] = [];
  let after: QueryDocumentSnapshot<UserFields> | undefined;
  for (let pages = 0; pages < MOST_PAGES && found.length < MOST_SUGGESTIONS; pages++) {
    const { items, next } = await readRecordPage(users, PAGE_SIZE, after);
    found.push(...items.filter((user) => isListedPerson(user) && !excluded.has(user.id)).map(({ id }) => id));
    if (!next) break;
    after = next;
  }
  return found.slice(0, MOST_SUGGESTIONS);
}
