import { openSheet } from '@/shell/sheets/openSheet';
import type { CardItem } from '../video-card/homeItem';

/** Opens the options of a video's card. */
export function openVideoOptions(video: CardItem): void {
  void openSheet(async () => (await import('./VideoOptionsSheet')).VideoOptionsSheet, { video });
}
