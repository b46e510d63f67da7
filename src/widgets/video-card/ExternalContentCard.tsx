import { Image } from 'expo-image';
import { useRouter } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { lengthText } from '@/i18n/numbers';
import { uiLocale } from '@/i18n/uiLocale';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { firstDisplayImage } from '@/services/media/displayImage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import { videoThumbnailStyle, videoTitleStyles } from './cardStyles';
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
  const router = useRouter();
  const { id, title = '', creatorName, isLive, duration, views, viewers } = item;
  const source = homeSourceLabel(item);
  const count = new Intl.NumberFormat(uiLocale()).format((isLive ? viewers : views) ?? 0);
  return (
    <Tap
      label={uiText('Reproducir ') + title + uiText(' en ') + source}
      onPress={() => router.push({ pathname: '/content/watch', params: { id } })}
      pressedStyle={styles.pressed}
      style={compact ? styles.compact : styles.card}
    >
      <View style={styles.cover}>
        <Image
          source={firstDisplayImage(item.thumbnail)}
          recyclingKey={id}
          contentFit="cover"
          transition={150}
          style={styles.picture}
        />
        <KindBadge item={item} />
        <DurationChip text={isLive ? '' : lengthText(duration)} />
      </View>
      <Text numberOfLines={2} style={[styles.title, { color: theme.text }]}>
        {title}
      </Text>
      <Text numberOfLines={1} style={[styles.creator, { color: theme.text }]}>
        {[creatorName, source].filter(Boolean).join(' · ')}
      </Text>
      <View style={styles.numbers}>
        <Icon name={isLive ? 'people-outline' : 'eye-outline'} size={12} color={theme.secondaryText} />
        <Text numberOfLines={1} style={[styles.count, { color: theme.secondaryText }]}>
          {uiText(isLive ? '{{value0}} espectadores' : '{{value0}} vistas', { value0: count })}
        </Text>
      </View>
    </Tap>
  );
});

function KindBadge({ item: { isLive, kind } }: { item: ExternalContentItem }) {
  const text = isLive ? 'EN VIVO' : kind === 'clip' ? 'CLIP' : 'VIDEO';
  return (
    <View pointerEvents="none" style={[styles.badge, isLive && styles.live]}>
      <Text style={styles.badgeText}>{uiText(text)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 20 },
  compact: { marginBottom: 12 },
  pressed: { opacity: 0.82 },
  cover: { ...videoThumbnailStyle, backgroundColor: '#202027' },
  picture: { position: 'absolute', inset: 0 },
  badge: {
    position: 'absolute',
    top: 8,
    left: 8,
    paddingHorizontal: 7,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: 'rgba(0, 0, 0, 0.78)',
  },
  live: { backgroundColor: '#D92340' },
  badgeText: { color: '#FFFFFF', fontSize: 10, lineHeight: 13, fontWeight: '700' },
  title: { ...videoTitleStyles.regular, marginTop: 10 },
  creator: { marginTop: 7, fontSize: 12, lineHeight: 16, fontWeight: '600' },
  numbers: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 3 },
  count: { flexShrink: 1, fontSize: 11, lineHeight: 15 },
});
