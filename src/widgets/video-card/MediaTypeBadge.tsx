/*
 * Draws a small pill with an icon and a translated word that tells songs from videos. It is
 * positioned absolutely, so it sits in the corner of whatever view contains it and takes no room
 * in that view's layout. With one text as its only prop, `memo` can skip it whenever the card
 * around it is drawn again with the same type.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { LABEL_BACKGROUND } from './cardStyles';

/** The "Video" or "Música" label on a thumbnail. */
export const MediaTypeBadge = memo(function MediaTypeBadge({ type = 'video' }: { type?: 'video' | 'music' }) {
  useUiLanguage();
  const isMusic = type === 'music';
  // `pointerEvents="none"` lets a press on the label reach the thumbnail under it.
  return (
    <View pointerEvents="none" style={styles.badge}>
      <Icon name={isMusic ? 'musical-note' : 'videocam'} size={11} color={ON_FILL} />
      <AppText variant="tiny" weight="semibold" color="onFill" style={styles.text}>
        {uiText(isMusic ? 'Música' : 'Video')}
      </AppText>
    </View>
  );
});

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 8,
    left: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: LABEL_BACKGROUND,
  },
  text: { fontSize: 10, lineHeight: 13 },
});
