import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { videoTitleStyles } from '@/widgets/video-card/cardStyles';
import type { SearchResultItem } from '../service/searchResultItem';
import { HitPicture } from './HitPicture';
import { getResultDetails, getResultTitle, KIND_NAMES } from './hitTexts';
import { hitPage } from './useOpenHit';

interface SearchResultRowProps {
  item: SearchResultItem;
  onPress: (item: SearchResultItem) => void;
}

const KIND_ICONS = { video: 'play-circle-outline', post: 'reader-outline', music: 'musical-note-outline' } as const;

/** A video, a post or a song among the results. */
export const SearchResultRow = memo(function SearchResultRow({ item, onPress }: SearchResultRowProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const { type, genre } = item;
  const isSong = type === 'music';
  const title = getResultTitle(item);
  const details = getResultDetails(item);
  const kindColor = isSong ? 'accent' : 'secondaryText';
  return (
    <Tap
      label={`${title}, ${details}`}
      namedByContent
      href={hitPage(item)}
      onPress={() => onPress(item)}
      style={styles.row}
    >
      <HitPicture hit={item} />
      <View style={styles.texts}>
        <AppText weight="semibold" numberOfLines={isSong ? 1 : 2} style={type === 'video' && videoTitleStyles.regular}>
          {title}
        </AppText>
        <AppText variant="caption" color="secondaryText" numberOfLines={2}>
          {details}
        </AppText>
        <View style={styles.kind}>
          <Icon name={KIND_ICONS[type]} size={13} color={theme[kindColor]} />
          <AppText phrase={KIND_NAMES[type]} variant="tiny" color={kindColor} numberOfLines={1} style={styles.kindName}>
            {isSong && genre ? ` · ${genre}` : null}
          </AppText>
        </View>
      </View>
      {isSong && <Icon name="ellipsis-vertical" size={18} color={theme.secondaryText} />}
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  kind: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  kindName: { flexShrink: 1 },
});
