/*
 * Draws the shorts icon for a short and a video camera otherwise, in the given size and colour.
 */
import { Icon } from '@/shell/icons/Icon';
import { ShortsIcon } from '@/shell/icons/ShortsIcon';

interface Props {
  isShort: boolean;
  size: number;
  color: string;
}

export function VideoSign({ isShort, size, color }: Props) {
  return isShort ? (
    <ShortsIcon size={size} color={color} />
  ) : (
    <Icon name="videocam-outline" size={size} color={color} />
  );
}
