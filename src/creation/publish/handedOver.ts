/*
 * Turns route parameters, which arrive as text, into the typed start of the publish form. Values
 * that are absent or unusable fall back to 0, null or false instead of throwing.
 */
import { isLocalMedia } from '@/platform/media/localMedia';
import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import type { ChosenVideo } from './chosenVideo';

/** What the editor passes on to the publish screen. */
export interface HandedOver {
  isShort: boolean;
  video: ChosenVideo | null;
  cover: string | null;
}

type RouteParams = Readonly<Record<string, string | string[] | undefined>>;

export function readHandedOver(params: RouteParams): HandedOver {
  // A repeated parameter counts with its first value, an absent one as empty text.
  const text = (name: string) => [params[name]].flat()[0] ?? '';
  // Empty text, "abc", "-5" and "Infinity" all give 0, which the video's times read as "not set".
  const millis = (name: string) => {
    const value = Number(text(name));
    return Number.isFinite(value) && value > 0 ? value : 0;
  };
  // Unlike the cover, the video's address is only tested for being empty.
  const address = text('video');
  const cover = text('thumbnail');
  return {
    isShort: text('contentType') === 'short',
    video: address ? { address, start: millis('start'), end: millis('end'), length: millis('duration') } : null,
    cover: isLocalMedia(cover) || isSecureMediaAddress(cover) ? cover : null,
  };
}
