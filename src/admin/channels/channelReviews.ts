import { newUuid } from '@/platform/device/uuid';
import { displayImageUri } from '@/records/displayImage';
import { fieldsOf, listOf, textOf } from '@/records/fields';
import { adminRequest } from '../adminRequest';

export interface ChannelReview {
  id: string;
  name: string;
  avatar?: string;
  url: string;
  /** The channel carries Korvex's own badge, which is not YouTube's verification. */
  official: boolean;
  evidence: string;
  note: string;
}

function channelOf(value: unknown): ChannelReview {
  const { id, name, avatar, url, official, evidence, note } = fieldsOf(value);
  return {
    id: textOf(id),
    name: textOf(name),
    avatar: displayImageUri(avatar),
    url: textOf(url),
    official: official === true,
    evidence: textOf(evidence),
    note: textOf(note),
  };
}

/** Takes a channel's id or its address: the server tells them apart. */
export function lookUpChannel(typed: string): Promise<ChannelReview> {
  return adminRequest({ op: 'channelLookup', channelId: typed.trim() }, (answer) => channelOf(answer.channel));
}

export function readChannelReviews(cursor: unknown) {
  return adminRequest({ op: 'channelReviews', cursor }, (answer) => ({
    items: listOf(answer.items).map(channelOf),
    next: answer.next || undefined,
  }));
}

export async function saveChannelReview({ id, official, evidence, note }: ChannelReview): Promise<void> {
  const review = { channelId: id, official, evidence: evidence.trim(), note: note.trim() };
  await adminRequest({ op: 'channelReview', ...review, requestId: newUuid() });
}
