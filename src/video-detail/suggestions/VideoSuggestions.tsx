/*
 * Lists suggestions under section headings and reports the id of a pressed one through onSelect.
 * The data comes entirely from the caller, apart from an author's name, which a row looks up
 * itself. The header stays in place while the body shows entries or a notice, and a failure goes
 * to the footer, so it appears below entries that are already there.
 */
import type { Href } from 'expo-router';
import { memo } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { usePerson } from '@/services/people/people';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { videoTitleStyles } from '@/widgets/video-card/cardStyles';
import { SuggestionCover } from './SuggestionCover';
import { NoSuggestions, SuggestionsFailed } from './suggestionNotices';

interface Suggestion {
  id: string;
  title: string;
  /**
   * Handed to the row's Tap as its href, beside the press handler; undefined where the entry has
   * no page.
   */
  page: Href | undefined;
  thumbnail?: string;
  subtitle?: string;
  /** Named where there is no subtitle. */
  authorId?: string;
  /**
   * Gets a line of its own below the subtitle or name.
   */
  source?: string;
  /** In seconds. */
  duration?: number;
  isLive?: boolean;
}

interface Props {
  /** Their titles are phrases. The caller has passed the entries through the safety filter. */
  sections: readonly { id: string; title: string; data: readonly Suggestion[] }[];
  /**
   * Should stay the same function between renders, or the memoised rows all draw again.
   */
  onSelect: (id: string) => void;
  loading: boolean;
  error?: string | null;
  onRetry?: () => void;
}

/** What to watch next, as the list that tablets show beside a video. */
export function VideoSuggestions({ sections, onSelect, loading, error, onRetry }: Props) {
  // The empty notice stands for a list without sections. A section with no data still counts,
  // because its heading is drawn.
  return (
    <SectionList
      sections={sections}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <SuggestionRow video={item} onSelect={onSelect} />}
      renderSectionHeader={({ section }) => (
        <AppText
          role="heading"
          phrase={section.title}
          variant="caption"
          weight="semibold"
          color="secondaryText"
          style={styles.section}
        />
      )}
      ListHeaderComponent={<AppText role="heading" phrase="Para ti" variant="title" style={styles.heading} />}
      ListEmptyComponent={<NoSuggestions loading={loading} />}
      ListFooterComponent={error ? <SuggestionsFailed error={error} onRetry={onRetry} /> : undefined}
      initialNumToRender={8}
      maxToRenderPerBatch={6}
      stickySectionHeadersEnabled={false}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
    />
  );
}

interface RowProps {
  video: Suggestion;
  onSelect: (id: string) => void;
}

const SuggestionRow = memo(function SuggestionRow({ video, onSelect }: RowProps) {
  // Called for the render it brings: uiText below is a plain call, and a memoised row would
  // otherwise keep its label in the former language.
  useUiLanguage();
  // A hook can't be skipped, so a row without an author asks with an empty id.
  const author = usePerson(video.authorId ?? '');
  const detail = (text?: string) =>
    text ? (
      <AppText numberOfLines={1} variant="tiny" color="secondaryText">
        {text}
      </AppText>
    ) : null;
  // The first line takes the subtitle, else the author's name. With neither, detail returns null
  // and no gap is left.
  return (
    <Tap
      label={uiText('Reproducir ') + video.title}
      namedByContent
      href={video.page}
      onPress={() => onSelect(video.id)}
      pressedStyle={styles.pressed}
      style={styles.row}
    >
      <SuggestionCover video={video} liveBadge="bottomRight" style={styles.cover} />
      <View style={styles.texts}>
        <AppText numberOfLines={2} style={videoTitleStyles.compact}>
          {video.title}
        </AppText>
        {detail(video.subtitle || author?.name)}
        {detail(video.source)}
      </View>
    </Tap>
  );
});

const styles = StyleSheet.create({
  list: { paddingTop: 12, paddingBottom: 48 },
  heading: { fontSize: 20, letterSpacing: -0.4 },
  section: { marginVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, minHeight: 70, marginBottom: 15 },
  pressed: { opacity: 0.7 },
  cover: { width: 124 },
  texts: { flex: 1, gap: 5 },
});
