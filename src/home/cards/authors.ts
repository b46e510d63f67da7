/*
 * Finds the name, picture and verified mark that a card shows for a person. Results are kept in
 * memory for all cards, and reads under way are shared, so a list with many cards of one author
 * asks once. The hook shows a kept result at once and otherwise fetches it after the render.
 */
import { useEffect, useState } from 'react';
import { isRecordId } from '@/records/recordId';
import { readRecord } from '@/services/readRecord';
import { userName, userPicture } from '@/services/userRecord';

export interface CardAuthor {
  name: string;
  picture: string;
  verified: boolean;
}

const LIFETIME = 600_000;
const MOST_AUTHORS = 200;

/** Null for people without a record. */
const cache = new Map<string, { author: CardAuthor | null; at: number }>();
/**
 * Holds only reads that haven't settled. A failed one is removed too, so the next call tries
 * again.
 */
const reading = new Map<string, Promise<CardAuthor | null>>();

/**
 * Undefined means not known or older than ten minutes; null means known to have no record. Callers
 * must keep the two apart.
 */
function cachedAuthor(uid: string): CardAuthor | null | undefined {
  const entry = cache.get(uid);
  return entry && Date.now() - entry.at <= LIFETIME ? entry.author : undefined;
}

/** Cards that need the same person at the same time share one read. */
export async function fetchAuthor(uid: string): Promise<CardAuthor | null> {
  if (!isRecordId(uid)) return null;
  const known = cachedAuthor(uid);
  if (known !== undefined) return known;
  const request = reading.get(uid) ?? readAuthor(uid).finally(() => reading.delete(uid));
  reading.set(uid, request);
  return request;
}

async function readAuthor(uid: string): Promise<CardAuthor | null> {
  const user = await readRecord('users', uid);
  const verified = user?.verified === true || user?.isVerified === true;
  const author = user ? { name: userName(user), picture: userPicture(user), verified } : null;
  // A Map keeps the order of insertion, and setting an existing key doesn't move it. Deleting
  // first puts this person last, so the first key is the one read longest ago, which goes when a
  // 201st comes in.
  cache.delete(uid);
  cache.set(uid, { author, at: Date.now() });
  const [oldest] = cache.keys();
  if (cache.size > MOST_AUTHORS && oldest !== undefined) cache.delete(oldest);
  return author;
}

/** Nothing until the person is known, and when they can't be read. */
export function useAuthor(uid: string): CardAuthor | null {
  const [shown, setShown] = useState(() => ({ uid, author: cachedAuthor(uid) }));
  // Rows are reused: at once with who is known already.
  if (shown.uid !== uid) setShown({ uid, author: cachedAuthor(uid) });
  const isKnown = shown.uid === uid && shown.author !== undefined;
  useEffect(() => {
    // Null counts as known, so a person without a record isn't fetched again.
    if (isKnown) return;
    let isGone = false;
    fetchAuthor(uid).then(
      (author) => isGone || setShown({ uid, author }),
      () => undefined,
    );
    // An answer that arrives after the row has moved on to another person is dropped.
    return () => {
      isGone = true;
    };
  }, [uid, isKnown]);
  return (shown.uid === uid && shown.author) || null;
}
