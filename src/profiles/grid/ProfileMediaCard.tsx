import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { compactCount, viewsText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ReviewState } from '@/records/reviewState';
import { Tap, type TapProps } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { ShortsIcon } from '@/shell/icons/ShortsIcon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { REVIEW_LOOK } from '@/widgets/review/reviewLook';
import type { Tile } from './gridItem';
import type { TileOption } from './useGridActions';

interface ProfileMediaCardProps extends Tile, Pick<TapProps, 'href' | 'onPress'> {
  option: TileOption | undefined;
}

/** A tile of the grid, cut to the shape of its kind. */
export function ProfileMediaCard({ href, onPress, option, ...tile }: ProfileMediaCardProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const title = tile.title || uiText('Video sin título');
  const shape = tile.vertical ? styles.tall : tile.photo ? styles.square : styles.wide;
  const words = wordsInPlace(tile);
  return (
    <View>
      <Tap
        testID="profile-tile"
        label={title}
        shows={badgeText(tile)}
        accessibilityHint={option && uiText('Mantén presionado para ver opciones')}
        href={href}
        onPress={onPress}
        onLongPress={option?.run}
        style={[styles.preview, shape, { backgroundColor: theme.field }]}
      >
        <Picture
          source={tile.thumbnail}
          fallback={<Placeholder review={tile.review} words={words} />}
          transition={0}
          style={styles.picture}
        />
        {!words && <Badge {...tile} />}
      </Tap>
      {option && <KeyboardOption label={`${uiText(option.label)}: ${title}`} onPress={option.run} />}
    </View>
  );
}

/** What a tile without a picture says instead: why others don't see it, or a post's own words. */
function wordsInPlace({ thumbnail, review, photo, title }: Tile): string {
  if (thumbnail) return '';
  if (review !== 'shown') return uiText(REVIEW_LOOK[review].label);
  return photo ? title : '';
}

function Placeholder({ review, words }: { review: ReviewState; words: string }) {
  const { secondaryText } = useTheme().theme;
  const icon = review === 'shown' ? 'play-outline' : REVIEW_LOOK[review].icon;
  const isPost = words !== '' && review === 'shown';
  return (
    <>
      {!isPost && <Icon name={icon} color={secondaryText} />}
      {words !== '' && (
        <AppText variant="tiny" color="secondaryText" centered numberOfLines={isPost ? 6 : 2} style={styles.words}>
          {words}
        </AppText>
      )}
    </>
  );
}

/** The views, or why others don't see it. Photos have no count. */
function badgeText({ review, photo, vertical, views }: Tile): string | undefined {
  if (review !== 'shown') return uiText(REVIEW_LOOK[review].label);
  if (photo) return undefined;
  return vertical ? viewsText(views, compactCount) : compactCount(views);
}

function Badge(tile: Tile) {
  const text = badgeText(tile);
  if (text === undefined) {
    return (
      <View style={[styles.badge, styles.topRight]}>
        <Icon name="albums-outline" size={14} color={ON_FILL} />
      </View>
    );
  }
  return (
    <View style={[styles.badge, styles.bottomLeft]}>
      <BadgeIcon {...tile} />
      <AppText variant="tiny" weight="bold" color="onFill" numberOfLines={2} style={styles.badgeText}>
        {text}
      </AppText>
    </View>
  );
}

function BadgeIcon({ review, vertical }: Tile) {
  if (review !== 'shown') return <Icon name={REVIEW_LOOK[review].icon} size={13} color={ON_FILL} />;
  return vertical ? <ShortsIcon size={14} color={ON_FILL} /> : <Icon name="play" size={13} color={ON_FILL} />;
}

/** A keyboard can't press long. This button does the same, and shows only while it has the focus. */
function KeyboardOption({ label, onPress }: { label: string; onPress: () => unknown }) {
  const [hasFocus, setFocus] = useState(false);
  return (
    <Tap
      label={label}
      onPress={onPress}
      onFocus={() => setFocus(true)}
      onBlur={() => setFocus(false)}
      style={[styles.badge, styles.topRight, !hasFocus && styles.unseen]}
    >
      <Icon name="ellipsis-horizontal" size={20} color={ON_FILL} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  preview: { alignItems: 'center', justifyContent: 'center', gap: 4, overflow: 'hidden' },
  wide: { aspectRatio: 16 / 9, borderRadius: 18 },
  tall: { aspectRatio: 9 / 16, borderRadius: 3 },
  square: { aspectRatio: 1, borderRadius: 3 },
  picture: { position: 'absolute', inset: 0 },
  words: { paddingHorizontal: 8 },
  badge: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    borderRadius: 10,
    backgroundColor: SCRIM,
  },
  topRight: { top: 7, right: 7, padding: 5 },
  bottomLeft: { left: 6, bottom: 7, maxWidth: '92%', paddingHorizontal: 7, paddingVertical: 2 },
  badgeText: { flexShrink: 1 },
  unseen: { opacity: 0, pointerEvents: 'none' },
});
