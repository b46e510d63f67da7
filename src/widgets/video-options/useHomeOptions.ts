import { useCallback } from 'react';
import { useToast } from '@/shell/feedback/useToast';
import { openSheet } from '@/shell/sheets/openSheet';
import { type CardItem, homeItemId } from '../video-card/homeItem';

/** The options of the videos on a screen. What comes of them shows in `toast`: give it to the screen's `VeskToast`. */
export function useHomeOptions() {
  const { toast, showToast } = useToast();
  const openOptions = useCallback(
    (video: CardItem) => {
      if (!homeItemId(video)) return;
      void openSheet(async () => (await import('./VideoOptionsSheet')).VideoOptionsSheet, { video, showToast });
    },
    [showToast],
  );
  return { openOptions, toast, showToast };
}
