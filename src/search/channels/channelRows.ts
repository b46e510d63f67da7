import type { ChannelSearchUser } from './searchChannels';

export interface ChannelEntry {
  id: string;
  kind: 'match' | 'suggested';
  user: ChannelSearchUser;
}

const HEADING = { id: 'recommendations', kind: 'heading' } as const;

export type ChannelRow = ChannelEntry | typeof HEADING;

export function entriesOf(kind: ChannelEntry['kind'], users: readonly ChannelSearchUser[]): ChannelEntry[] {
  return users.map((user) => ({ id: `${kind}:${user.uid}`, kind, user }));
}

/** The matches of all pages, then under a heading the recommended channels that aren't among them. */
export function channelRows(entries: readonly ChannelEntry[], blockedUsers: readonly string[]): ChannelRow[] {
  const allowed = entries.filter(({ user }) => !blockedUsers.includes(user.uid));
  const matches = allowed.filter(({ kind }) => kind === 'match');
  const matched = new Set(matches.map(({ user }) => user.uid));
  const suggested = allowed.filter(({ user }) => !matched.has(user.uid));
  return suggested.length > 0 ? [...matches, HEADING, ...suggested] : matches;
}
