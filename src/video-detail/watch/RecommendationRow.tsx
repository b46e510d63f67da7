import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { videosText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ExternalContentItem, ExternalRecommendations } from '@/services/external/contentApi';
import { filterSafetyContent } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { Tap } from '@/shell/controls/Tap';
import { renderSideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { videoTitleStyles } from '@/widgets/video-card/cardStyles';
import { homeSourceLabel, videoPage } from '@/widgets/video-card/homeItem';
import { SuggestionCover } from '../suggestions/SuggestionCover';

interface Props {
  section: ExternalRecommendations['sections'][number];
  onSelect: (id: string) => void;
  cardWidth: number;
}

/** One rail of recommendations. Its count includes what the user has hidden. */
export const RecommendationRow = memo(function RecommendationRow({ section, onSelect, cardWidth }: Props) {
  useUiLanguage();
  const items = filterSafetyContent(section.items, useSafetyPreferences());
  const card = (item: ExternalContentItem) => (
    <Tap
      label={uiText('Reproducir ') + (item.title ?? '')}
      namedByContent
      href={videoPage(item)}
      onPress={() => onSelect(item.id)}
      style={{ width: cardWidth }}
    >
      <SuggestionCover video={item} liveBadge="topLeft" />
      <AppText numberOfLines={2} style={styles.title}>
        {item.title}
      </AppText>
      <AppText numberOfLines={1} variant="caption" color="secondaryText">
        {item.creatorName}
      </AppText>
      <AppText variant="tiny" color="secondaryText">
        {homeSourceLabel(item)}
      </AppText>
    </Tap>
  );
  return (
    <View style={styles.row}>
      <View style={styles.heading}>
        <AppText role="heading" phrase={section.title} variant="callout" weight="bold" style={styles.name} />
        <AppText variant="caption" color="secondaryText">
          {videosText(section.items.length)}
        </AppText>
      </View>
      <FlatList
        horizontal
        renderScrollComponent={renderSideScroller}
        data={items}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => card(item)}
        initialNumToRender={4}
        maxToRenderPerBatch={4}
        contentContainerStyle={styles.cards}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { gap: 10, marginBottom: 22 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 18 },
  name: { flex: 1 },
  cards: { paddingHorizontal: 18, gap: 12 },
  title: { ...videoTitleStyles.compact, marginTop: 8, marginBottom: 3 },
});
