import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GalleryAsset } from '@/platform/media/mediaLibrary';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { paddedTimeText } from '../timeText';

const RADIUS = 10;

interface Props {
  asset: GalleryAsset;
  framed: boolean;
  showsTime: boolean;
  /** Lies over the picture. */
  children: ReactNode;
}

/** The square picture of a photo or video, as wide as its parent. */
export function AssetTile({ asset, framed, showsTime, children }: Props) {
  const { theme } = useTheme();
  const isVideo = asset.mediaType === 'video';
  return (
    <View style={[styles.tile, { backgroundColor: theme.field }]}>
      <Picture
        source={asset.uri}
        // Many browsers can't show an iPhone's photos and videos.
        fallback={<Icon name={isVideo ? 'videocam-outline' : 'image-outline'} size={28} color={theme.secondaryText} />}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.shade, framed && styles.frame]} />
      {showsTime && (
        <View style={styles.time}>
          {isVideo && <Icon name="videocam" size={12} color={ON_FILL} />}
          <AppText variant="tiny" weight="semibold" color="onFill">
            {paddedTimeText(asset.duration)}
          </AppText>
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    width: '100%',
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS,
    overflow: 'hidden',
  },
  shade: { ...StyleSheet.absoluteFill, borderRadius: RADIUS, backgroundColor: 'rgba(0,0,0,0.06)' },
  frame: { borderWidth: 3, borderColor: VESK_PRIMARY },
  time: {
    position: 'absolute',
    left: 6,
    bottom: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 5,
    paddingVertical: 1,
    borderRadius: 6,
    backgroundColor: SCRIM,
  },
});
