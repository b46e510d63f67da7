import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import { type Fields, fieldsOf, firstPresent, listOf, textOf } from '@/records/fields';
import { shownName } from '@/records/names';
import { isRecordId } from '@/records/recordId';
import { isPermanentlyVerified, verificationExpiry } from '@/records/verification';
import { serverFunction } from '@/services/data/serverFunction';

export interface ChannelSearchUser {
  uid: string;
  name: string;
  username: string;
  avatar: string;
  bio: string;
  isPrivate: boolean;
  verified: boolean;
  referralVerificationUntil: number;
}

interface ChannelPage {
  users: ChannelSearchUser[];
  recommended: ChannelSearchUser[];
  /** Goes back to the server as it came. Undefined on the last page. */
  next: unknown;
}

const LONGEST_QUERY = 100;

const call = serverFunction('searchChannels', {
  timeoutMs: 25_000,
  signedOut: 'Sign in first',
  userChanged: 'Session changed',
});

/** What the server is asked for a typed text. */
export function channelQuery(text: string): string {
  return text.trim().slice(0, LONGEST_QUERY);
}

export function searchChannels(q: string, cursor?: unknown): Promise<ChannelPage> {
  return call(cursor ? { q, cursor } : { q }, ({ users, recommended, next }) => ({
    users: channelsIn(users),
    recommended: channelsIn(recommended),
    next: next || undefined,
  }));
}

function channelsIn(list: unknown): ChannelSearchUser[] {
  return listOf(list)
    .map((entry) => channelOf(fieldsOf(entry)))
    .filter(({ uid }) => isRecordId(uid));
}

function channelOf(fields: Fields): ChannelSearchUser {
  const avatar = firstPresent(fields.avatar);
  return {
    uid: textOf(fields.uid),
    name: shownName(fields.name),
    username: shownName(fields.username),
    avatar: isSecureMediaAddress(avatar) ? avatar : '',
    bio: firstPresent(fields.bio),
    isPrivate: fields.isPrivate === true,
    verified: isPermanentlyVerified(fields),
    referralVerificationUntil: verificationExpiry(fields),
  };
}
