import { useMemo } from 'react';
import { useExternalVideo } from '@/playback/ExternalVideoProvider';
import { filterSafetyContent } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { homeSourceLabel, videoPage } from '@/widgets/video-card/homeItem';
import { VideoSuggestions } from '../suggestions/VideoSuggestions';

/** The recommendations on a tablet. */
export function RecommendationSidebar({ onSelect }: { onSelect: (id: string) => void }) {
  const { sections, loading, recommendationsLoading, recommendationsError, retryRecommendations } = useExternalVideo();
  const safety = useSafetyPreferences();
  const shown = useMemo(
    () =>
      sections.map(({ id, title, items }) => ({
        id,
        title,
        data: filterSafetyContent(items, safety).map((item) => ({
          ...item,
          page: videoPage(item),
          title: item.title ?? '',
          subtitle: item.creatorName,
          source: homeSourceLabel(item),
        })),
      })),
    [sections, safety],
  );
  return (
    <VideoSuggestions
      sections={shown}
      onSelect={onSelect}
      loading={loading || recommendationsLoading}
      error={recommendationsError}
      onRetry={retryRecommendations}
    />
  );
}
