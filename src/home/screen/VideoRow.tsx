import { memo } from 'react';
import { HomeVideoItem } from '@/widgets/video-card/HomeVideoItem';
import type { CardItem } from '@/widgets/video-card/homeItem';
import { VideoPair } from '@/widgets/video-card/VideoPair';
import { type HomeFeedRow, sameHomeFeedRow } from '../feed/homeRows';

interface VideoRowProps {
  item: HomeFeedRow;
  /** Of the two columns on tablets. */
  columnWidth: number;
  onMore: (video: CardItem) => void;
  onOpenVideo: (video: CardItem) => void;
}

/** Not drawn again when the list builds its rows anew over the same videos. */
export const VideoRow = memo(
  function VideoRow({ item, columnWidth, onMore, onOpenVideo }: VideoRowProps) {
    if (item.kind === 'video') return <HomeVideoItem video={item.video} onMore={onMore} onPress={onOpenVideo} />;
    if (item.kind !== 'video-pair') return null;
    return <VideoPair videos={item.videos} columnWidth={columnWidth} onMore={onMore} onPress={onOpenVideo} />;
  },
  (before, after) =>
    before.columnWidth === after.columnWidth &&
    before.onMore === after.onMore &&
    before.onOpenVideo === after.onOpenVideo &&
    sameHomeFeedRow(before.item, after.item),
);
