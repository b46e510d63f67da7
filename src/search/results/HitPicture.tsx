import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { ON_FILL, SCRIM } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import type { SearchResultItem } from '../service/searchResultItem';

const PLACEHOLDERS = { video: 'play-outline', post: 'document-text-outline', music: 'musical-note' } as const;

export function HitPicture({ hit: { type, thumbnail } }: { hit: SearchResultItem }) {
  const { theme } = useTheme();
  const isSong = type === 'music';
  const placeholder = <Icon name={PLACEHOLDERS[type]} size={24} color={isSong ? theme.accent : theme.secondaryText} />;
  return (
    <View style={[styles.box, isSong ? styles.artwork : styles.thumbnail, { backgroundColor: theme.field }]}>
      <Picture source={thumbnail} fallback={placeholder} style={StyleSheet.absoluteFill} />
      {(isSong || (type === 'video' && thumbnail !== undefined)) && (
        <View style={[styles.play, isSong ? styles.corner : styles.centre]}>
          <Icon name="play" size={isSong ? 11 : 14} color={ON_FILL} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  thumbnail: { width: 112, height: 63, borderRadius: 9 },
  artwork: { width: 64, height: 64, borderRadius: 8 },
  play: {
    position: 'absolute',
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SCRIM,
  },
  centre: { width: 28, height: 28 },
  corner: { width: 22, height: 22, right: 4, bottom: 4 },
});
