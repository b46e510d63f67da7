import type { ContentItem } from '@/services/content/contentItem';
import { openSheet } from '@/shell/sheets/openSheet';

/** Opens the options of a video's card. */
export function openVideoOptions(video: ContentItem): void {
  void openSheet(async () => (await import('./HomeOptionsSheet')).HomeOptionsSheet, { video });
}
