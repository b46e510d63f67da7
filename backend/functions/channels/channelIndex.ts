import { isDeepStrictEqual } from 'node:util';
import { COLLECTIONS } from '../../../src/records/collections.ts';
import type { Change } from '../../firestore/model.ts';
import { collectionOf, idOf } from '../../firestore/paths.ts';
import { SortedList } from '../../firestore/sortedList.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import { type Channel, channelOf, folded, wordsOf } from './channel.ts';

/** What decides a channel's place among the matches. */
export type Rank = Pick<Channel, 'uid' | 'username' | 'followers'>;

interface Entry {
  readonly word: string;
  readonly channel: Channel;
}

interface Lists {
  readonly byWord: SortedList<Entry>;
  readonly byFollowers: SortedList<Channel>;
}

/** Matches are put in order this many at a time, which is far cheaper than to sort all that begin with "a". */
const BATCH = 32;

const alphabetically = (a: string, b: string) => (a < b ? -1 : Number(a > b));
const byFollowers = (a: Rank, b: Rank) => b.followers - a.followers || alphabetically(a.uid, b.uid);
const byWord = (a: Entry, b: Entry) => alphabetically(a.word, b.word) || byFollowers(a.channel, b.channel);
const entriesOf = (channel: Channel) => channel.words.map((word): Entry => ({ word, channel }));

/** The users by the words of their names. It is built at the first search, and from then on follows every commit. */
export class ChannelIndex {
  readonly #store: DocumentStore;
  #lists: Lists | undefined;

  constructor(store: DocumentStore) {
    this.#store = store;
    store.onCommit(({ changes }) => {
      for (const change of changes) this.#follow(change);
    });
  }

  mostFollowed(): Iterable<Channel> {
    return this.#built().byFollowers.items;
  }

  /** The channels in which every word of the query begins a word: the exact username, then the most followed. */
  *matching(query: string, after?: Rank): Iterable<Channel> {
    const [rarest, ...others] = [...new Set(wordsOf(query))]
      .map((start) => this.#spanOf(start))
      .sort((a, b) => a.to - a.from - (b.to - b.from));
    if (!rarest) return;
    const hasOthers = ({ words }: Channel) => others.every(({ start }) => words.some((word) => word.startsWith(start)));
    const username = folded(query);
    const compare = (a: Rank, b: Rank) =>
      Number(b.username === username) - Number(a.username === username) || byFollowers(a, b);
    const entries = this.#built().byWord.items.slice(rarest.from, rarest.to);

    for (let last = after; ; ) {
      const best: Channel[] = [];
      for (const { channel } of entries) {
        const worst = best[BATCH - 1];
        if ((worst && compare(channel, worst) >= 0) || (last && compare(channel, last) <= 0)) continue;
        // Two words of one name may begin alike.
        if (!hasOthers(channel) || best.includes(channel)) continue;
        best.splice(best.findLastIndex((other) => compare(other, channel) < 0) + 1, 0, channel);
        if (worst) best.pop();
      }
      yield* best;
      last = best[BATCH - 1];
      if (!last) return;
    }
  }

  /** Where the words lie that begin like this. */
  #spanOf(start: string) {
    const list = this.#built().byWord;
    const from = list.endOf(({ word }) => word < start);
    return { start, from, to: list.endOf(({ word }) => word < start || word.startsWith(start)) };
  }

  #built(): Lists {
    if (this.#lists) return this.#lists;
    const users = this.#store.find({ collection: COLLECTIONS.users });
    const channels = users.flatMap(({ path, fields }) => channelOf(idOf(path), fields) ?? []);
    this.#lists = {
      byWord: new SortedList(channels.flatMap(entriesOf), byWord),
      byFollowers: new SortedList<Channel>(channels, byFollowers),
    };
    return this.#lists;
  }

  #follow({ path, before, after }: Change): void {
    const lists = this.#lists;
    if (!lists || collectionOf(path) !== COLLECTIONS.users) return;
    const [old, current] = [before, after].map((document) => channelOf(idOf(path), document?.fields));
    // Most writes to a user's record are presence and progress.
    if (isDeepStrictEqual(old, current)) return;
    if (old) {
      lists.byFollowers.remove(old);
      for (const entry of entriesOf(old)) lists.byWord.remove(entry);
    }
    if (current) {
      lists.byFollowers.add(current);
      for (const entry of entriesOf(current)) lists.byWord.add(entry);
    }
  }
}
