import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VideoRecord } from '@/records/video';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { FailedState } from '@/shell/feedback/LoadState';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { Load } from '@/state/load';
import { ContentSectionRow } from './ContentSectionRow';
import { relatedSections } from './relatedSections';

interface NextVideosProps {
  /** The current video and the related ones, after the safety filter. */
  videos: Load<VideoRecord>;
  /**
   * Picks the video whose category and subcategory steer the grouping, and keeps it out of the
   * rows. If it isn't among the videos, relatedSections works from a record with an empty id.
   */
  currentId: string;
  /**
   * Handed down unchanged through the memoised rows to the memoised cards, so a new function on
   * each render would redraw them all.
   */
  onPressVideo: (id: string) => void;
}

/** The rows of related videos that phones show below a video. */
export const NextVideosV2 = memo(function NextVideosV2({ videos, currentId, onPressVideo }: NextVideosProps) {
  const { theme } = useTheme();
  // Grouping walks through all the videos, so it is repeated only for another load or another
  // current video, not when just the theme changes.
  const sections = useMemo(
    () => (videos.state === 'ready' ? relatedSections(videos.items, currentId) : []),
    [videos, currentId],
  );
  // The border and the top margin belong to the outer block, so they are there in every state,
  // while the header needs at least one section.
  return (
    <View style={[styles.block, { borderColor: theme.border }]}>
      {sections.length === 0 ? (
        <NoSections videos={videos} />
      ) : (
        <View style={styles.header}>
          <View style={[styles.tile, { backgroundColor: theme.accentTint }]}>
            <Icon name="albums" size={19} color={theme.accent} />
          </View>
          <View style={styles.titles}>
            <AppText role="heading" phrase="Sigue viendo" variant="heading" />
            <AppText phrase="Más contenido de tu categoría" variant="caption" color="secondaryText" />
          </View>
        </View>
      )}
      {sections.map((section) => (
        <ContentSectionRow key={section.key} section={section} onPressVideo={onPressVideo} />
      ))}
    </View>
  );
});

/**
 * Failure leaves first, with a retry button. The other two states share one layout and differ in
 * the disc and the bold line: a ready load gets here when it holds, for example, only the current
 * video or hidden ones.
 */
function NoSections({ videos }: Pick<NextVideosProps, 'videos'>) {
  // Has to stand before the early return, since React needs the same hooks in the same order on
  // each render.
  const { theme } = useTheme();
  if (videos.state === 'error') return <FailedState retry={videos.retry} />;
  const loading = videos.state === 'loading';
  return (
    <View style={styles.preparing}>
      <View style={[styles.disc, { backgroundColor: theme.accentTint }]}>
        {loading ? <VeskLoader size="large" /> : <Icon name="play" size={28} color={theme.accent} />}
      </View>
      <AppText phrase={loading ? 'Preparando videos para ti' : 'Buscando más videos'} weight="bold" centered />
      <AppText
        phrase="Estamos preparando contenido relacionado para ti."
        variant="note"
        color="secondaryText"
        centered
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 20, borderTopWidth: StyleSheet.hairlineWidth },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingTop: 18 },
  tile: { width: 40, height: 40, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  titles: { flex: 1 },
  preparing: { alignItems: 'center', gap: 4, padding: 32 },
  disc: { width: 72, height: 72, marginBottom: 10, borderRadius: 36, alignItems: 'center', justifyContent: 'center' },
});
