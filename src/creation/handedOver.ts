import { firstParam, type Param } from '@/platform/links/firstParam';
import { isLocalMedia, isLostMedia } from '@/platform/media/localMedia';
import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import type { ChosenVideo } from './publish/chosenVideo';

/** What one step of making a video passes on to the next. */
export interface HandedOver {
  /** Names what all steps of making one video have in common, such as its title. */
  creation: string;
  isShort: boolean;
  /** Begun for the author's eyes only. */
  isPrivate: boolean;
  /** The app's own recording from which this creation started. Its file lies nowhere else. */
  film: string | null;
  video: ChosenVideo | null;
  cover: string | null;
}

type RouteParams = Readonly<Record<string, Param>>;

export function readHandedOver(params: RouteParams): HandedOver {
  const text = (name: string) => firstParam(params[name]) ?? '';
  const millis = (name: string) => {
    const value = Number(text(name));
    return Number.isFinite(value) && value > 0 ? value : 0;
  };
  const media = (name: string) => (isLostMedia(text(name)) ? '' : text(name));
  const address = media('video');
  const cover = media('thumbnail');
  return {
    creation: text('creation'),
    isShort: text('contentType') === 'short',
    isPrivate: text('visibility') === 'private',
    film: text('film') || null,
    video: address ? { address, start: millis('start'), end: millis('end'), length: millis('duration') } : null,
    cover: isLocalMedia(cover) || isSecureMediaAddress(cover) ? cover : null,
  };
}
