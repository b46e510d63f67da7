import { COLLECTIONS } from '../../../src/records/collections.ts';
import { hasBlocked } from '../../access/blockedUsers.ts';
import { has, invalid, text } from '../../http/fields.ts';
import { type Callable, requireVerified } from '../callable.ts';
import { type Channel, cardOf } from './channel.ts';
import type { Rank } from './channelIndex.ts';

const LONGEST_QUERY = 100;
const LONGEST_CURSOR = 1000;
const PAGE_SIZE = 20;
const RECOMMENDED = 12;

/** Finds users by name or username. The first page also recommends the most followed ones. */
export const searchChannels: Callable = {
  name: 'searchChannels',
  run(context, data) {
    requireVerified(context);
    const { store, accounts, channels } = context.project;
    const me = context.caller.uid;
    const query = has(data, 'q') ? text(data, 'q', { max: LONGEST_QUERY }) : '';
    const after = has(data, 'cursor') ? rankIn(text(data, 'cursor', { max: LONGEST_CURSOR })) : undefined;

    const isListed = ({ uid }: Channel) => !hasBlocked(store, me, uid) && !accounts.get(uid)?.disabled;
    const card = ({ uid }: Channel) => cardOf(uid, store.get(`${COLLECTIONS.users}/${uid}`)?.fields);
    const found = first(PAGE_SIZE + 1, channels.matching(query, after), isListed);
    const recommended = after ? [] : first(RECOMMENDED, channels.mostFollowed(), (c) => c.uid !== me && isListed(c));
    const last = found.length > PAGE_SIZE ? found[PAGE_SIZE - 1] : undefined;
    return {
      users: found.slice(0, PAGE_SIZE).map(card),
      recommended: recommended.map(card),
      next: last ? cursorOf(last) : null,
    };
  },
};

function first(count: number, channels: Iterable<Channel>, isWanted: (channel: Channel) => boolean): Channel[] {
  return Iterator.from(channels).filter(isWanted).take(count).toArray();
}

function cursorOf({ followers, uid, username }: Rank): string {
  return Buffer.from(`${followers}/${uid}/${username}`).toString('base64url');
}

function rankIn(cursor: string): Rank {
  const [, followers, uid, username] =
    /^([\d.]+)\/([^/]+)\/(.+)$/.exec(Buffer.from(cursor, 'base64url').toString()) ?? [];
  if (!uid || !username) throw invalid('cursor');
  return { followers: Number(followers), uid, username };
}
