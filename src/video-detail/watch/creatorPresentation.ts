import { youTubeAvatarHosts, youTubeChannelAddress } from '@/platform/buildSettings';
import type { ExternalContentItem } from '@/services/external/contentApi';

interface CreatorPresentation {
  channelUrl?: string;
  avatar?: string;
  /** Our own review has found the channel to be the official one. */
  reviewed: boolean;
}

/** What may be shown of an item's creator. Only a YouTube channel with a well-formed id gets a link, picture or badge. */
export function creatorPresentation({ source, creator }: ExternalContentItem): CreatorPresentation {
  if (source !== 'youtube' || !creator?.id || !/^UC[\w-]{22}$/.test(creator.id)) return { reviewed: false };
  const { authority, status, reviewedAt } = creator.korvexReview ?? {};
  const isDated = typeof reviewedAt === 'number' && reviewedAt > 0 && reviewedAt <= Date.now();
  return {
    channelUrl: youTubeChannelAddress(creator.id),
    avatar: trustedAvatar(creator.avatar),
    reviewed: authority === 'korvex' && status === 'official-reviewed' && isDated,
  };
}

function trustedAvatar(address = ''): string | undefined {
  try {
    const { href, protocol, username, password, host } = new URL(address);
    return protocol === 'https:' && !username && !password && youTubeAvatarHosts().includes(host) ? href : undefined;
  } catch {
    return undefined;
  }
}
