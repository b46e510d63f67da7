/*
 * Adapts the related videos to the suggestion list: the current one is dropped and the rest become
 * a single section in the order they came. Unlike the phone rows, nothing is grouped by
 * subcategory. A failed load replaces the whole list with a retry.
 */
import { memo } from 'react';
import { getNextVideoThumbnail, getNextVideoTitle } from '@/playback/nextVideo';
import { countOf } from '@/records/fields';
import type { VideoRecord } from '@/records/video';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { FailedState } from '@/shell/feedback/LoadState';
import type { Load } from '@/state/load';
import { videoPage } from '@/widgets/video-card/homeItem';
import { creatorNameOf } from '../creator/videoAuthor';
import { VideoSuggestions } from '../suggestions/VideoSuggestions';

interface RelatedSideListProps {
  /** The current video and the related ones, after the safety filter. */
  videos: Load<VideoRecord>;
  currentId: string;
  onSelect: (id: string) => void;
}

/** The related videos as tablets show them, beside the player. */
export const RelatedSideList = memo(function RelatedSideList({ videos, currentId, onSelect }: RelatedSideListProps) {
  if (videos.state === 'error') return <FailedState retry={videos.retry} />;
  // Empty both while loading and when the current video is the only one; the loading flag passed
  // below tells the two cases apart.
  const data = videos.state === 'ready' ? videos.items.filter(({ id }) => id !== currentId).map(suggestionOf) : [];
  // Without videos there is no section at all, so its title doesn't stand above nothing.
  const sections = data.length > 0 ? [{ id: 'next', title: 'Más para ti', data }] : [];
  return <VideoSuggestions sections={sections} loading={videos.state === 'loading'} onSelect={onSelect} />;
});

/**
 * Reduces a record to the fields of a suggestion.
 */
function suggestionOf(video: VideoRecord) {
  return {
    id: video.id,
    page: videoPage(video),
    title: getNextVideoTitle(video),
    thumbnail: getNextVideoThumbnail(video),
    subtitle: creatorNameOf(video),
    authorId: contentOwnerId(video),
    duration: countOf(video.duration),
  };
}
