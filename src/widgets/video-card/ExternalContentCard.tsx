import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { groupedCount, viewsText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { firstDisplayImage } from '@/records/displayImage';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import {
  COVER_BACKGROUND,
  LABEL_BACKGROUND,
  LIVE_BACKGROUND,
  videoThumbnailStyle,
  videoTitleStyles,
} from './cardStyles';
import { homeSourceLabel } from './homeItem';
import { DurationChip } from './VideoThumbnail';

interface ExternalContentCardProps {
  item: ExternalContentItem;
  /** Without outer margins, for grids. */
  compact?: boolean;
}

/** The card of an outside video, clip or live stream. */
export const ExternalContentCard = memo(function ExternalContentCard({ item, compact }: ExternalContentCardProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const { id, title = '', creatorName, isLive, duration, views, viewers } = item;
  const source = homeSourceLabel(item);
  return (
    <Tap
      label={uiText('Reproducir ') + title + uiText(' en ') + source}
      namedByContent
      href={{ pathname: '/content/watch', params: { id } }}
      pressedStyle={styles.pressed}
      style={compact ? styles.compact : styles.card}
    >
      <View style={styles.cover}>
        <Picture source={firstDisplayImage(item.thumbnail)} style={styles.picture} />
        <KindBadge item={item} />
        {!isLive && <DurationChip seconds={duration} />}
      </View>
      <AppText numberOfLines={2} style={styles.title}>
        {title}
      </AppText>
      <AppText numberOfLines={1} variant="caption" weight="semibold" style={styles.creator}>
        {[creatorName, source].filter(Boolean).join(' · ')}
      </AppText>
      <View style={styles.numbers}>
        <Icon name={isLive ? 'people-outline' : 'eye-outline'} size={12} color={theme.secondaryText} />
        <AppText numberOfLines={1} variant="tiny" color="secondaryText" style={styles.count}>
          {isLive ? viewersText(viewers) : viewsText(views, groupedCount)}
        </AppText>
      </View>
    </Tap>
  );
});

function viewersText(viewers: unknown): string {
  return viewers === 1 ? uiText('1 espectador') : uiText('{{value0}} espectadores', { value0: groupedCount(viewers) });
}

function KindBadge({ item: { isLive, kind } }: { item: ExternalContentItem }) {
  const text = isLive ? 'EN VIVO' : kind === 'clip' ? 'CLIP' : 'VIDEO';
  return (
    <View pointerEvents="none" style={[styles.badge, isLive && styles.live]}>
      <AppText phrase={text} variant="tiny" weight="bold" color="onFill" style={styles.badgeText} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 20 },
  compact: { marginBottom: 12 },
  pressed: { opacity: 0.82 },
  cover: { ...videoThumbnailStyle, backgroundColor: COVER_BACKGROUND },
  picture: { position: 'absolute', inset: 0 },
  badge: {
    position: 'absolute',
    top: 8,
    left: 8,
    paddingHorizontal: 7,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: LABEL_BACKGROUND,
  },
  live: { backgroundColor: LIVE_BACKGROUND },
  badgeText: { fontSize: 10, lineHeight: 13 },
  title: { ...videoTitleStyles.regular, marginTop: 10 },
  creator: { marginTop: 7 },
  numbers: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 3 },
  count: { flexShrink: 1 },
});
