import { isLocalMedia, isLostMedia } from '@/platform/media/localMedia';
import type { PickedMedia } from '@/platform/media/mediaPicker';

export type StoryParams = Partial<Record<'uri' | 'video' | 'image' | 'type', string>>;

/** What the camera handed over. Only files of this device: a link must not make the user post somebody else's. */
export function getIncomingMedia({ uri, video, image, type = '' }: StoryParams): PickedMedia | null {
  const address = uri || video || image;
  if (!address || !isLocalMedia(address) || isLostMedia(address)) return null;
  const kind = type.toLowerCase();
  if (kind === 'video' || (!kind && video)) return { uri: address, type: 'video' };
  if (kind === 'image' || kind === 'photo' || image) return { uri: address, type: 'image' };
  return { uri: address, type: /\.(mp4|mov|m4v|webm)(\?|$)/i.test(address) ? 'video' : 'image' };
}
