import { memo } from 'react';
import type { ContentItem } from '@/services/content/contentItem';
import { isExternalContent } from '@/services/content/contentKinds';
import { AdVideoCard } from '@/widgets/ads/AdVideoCard';
import { HomeVideoItem } from '@/widgets/video-card/HomeVideoItem';
import { VideoPair } from '@/widgets/video-card/VideoPair';
import { FeaturedCreators } from '../creators/FeaturedCreators';
import { type HomeFeedRow, sameHomeFeedRow } from '../feed/homeRows';
import { HeroCarousel } from '../hero/HeroCarousel';
import { DiscoverSection } from '../rails/DiscoverSection';
import { HomeDiscoveryRail } from '../rails/HomeDiscoveryRail';

interface VideoRowProps {
  item: HomeFeedRow;
  /** Of the two columns on tablets. */
  columnWidth: number;
  onMore: (video: ContentItem) => void;
  onOpenVideo: (video: ContentItem) => void;
  onBrowse: (tab: string) => void;
}

/** Not drawn again when the list builds its rows anew over the same videos. */
export const VideoRow = memo(
  RowOfKind,
  (before, after) =>
    before.columnWidth === after.columnWidth &&
    before.onMore === after.onMore &&
    before.onOpenVideo === after.onOpenVideo &&
    before.onBrowse === after.onBrowse &&
    sameHomeFeedRow(before.item, after.item),
);

/** The list reuses a row only for another of the same type. A rail keeps its own, and with it its scroll position. */
export function rowType(row: HomeFeedRow): string {
  if (row.kind === 'video' && isExternalContent(row.video)) return 'outside video';
  return row.kind === 'discovery' ? row.id : row.kind;
}

function RowOfKind({ item, columnWidth, onMore, onOpenVideo, onBrowse }: VideoRowProps) {
  switch (item.kind) {
    case 'video':
      return <HomeVideoItem video={item.video} onMore={onMore} onPress={onOpenVideo} />;
    case 'video-pair':
      return <VideoPair videos={item.videos} columnWidth={columnWidth} onMore={onMore} onPress={onOpenVideo} />;
    case 'hero':
      return <HeroCarousel videos={item.videos} onMore={onMore} onOpenVideo={onOpenVideo} />;
    case 'ad':
      // Keyed, so that a reused row requests an ad of its own.
      return <AdVideoCard key={item.id} />;
    case 'creators':
      return <FeaturedCreators />;
    case 'discover':
      return <DiscoverSection videos={item.videos} onMore={onMore} onOpenVideo={onOpenVideo} />;
    case 'discovery':
      return item.section === 'music' ? (
        <DiscoverSection
          videos={item.videos}
          title="Música para ti"
          subtitle="Videos seleccionados para ti"
          onSeeAll={() => onBrowse('Música')}
          onMore={onMore}
          onOpenVideo={onOpenVideo}
        />
      ) : (
        <HomeDiscoveryRail section={item.section} videos={item.videos} onOpenVideo={onOpenVideo} onBrowse={onBrowse} />
      );
  }
}
